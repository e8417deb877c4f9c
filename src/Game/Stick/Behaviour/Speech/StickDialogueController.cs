namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>Shows a figure's speech bubbles, e.g. when it notices something.</summary>
public class StickDialogueController : Component
{
    const float CrowdRadius = 2.5f;   // metres between heads; any closer, and the speech bubbles would overlap

    /// <summary>Figures that are speaking or have only just stopped.</summary>
    static readonly List<StickDialogueController> Speakers = [];

    readonly List<StickDialogueController> _nearbySpeakers = [];
    StickStateController _stateController;
    StickDialogueDrawer? _currentDrawer;
    StickDialogueArgs? _currentArgs;
    double _lastTimeDialogueShown = double.NegativeInfinity;

    public SO_EventMappings EventMappings;
    public Template DrawerTemplate;   // the speech bubble
    public Vector2 ShowDurationRange = new(1, 2);   // seconds
    public float MinDialogueShowDelay = 0.5f;   // seconds, real time

    public void Init(StickStateController stateController)
    {
        _stateController = stateController;
        stateController.State.OnChanged += OnStateChanged;
        stateController.EventProcessor!.OnEvent += OnEvent;
    }

    /// <summary>Says a line, unless the figure has just spoken or someone nearby is saying something at least as important. Less important lines are interrupted.</summary>
    public void ShowDialogue(StickDialogueArgs args)
    {
        bool isUrgent = _currentArgs != null && _currentArgs.Priority < args.Priority;
        if (!isUrgent && Clock.RealNow - _lastTimeDialogueShown < MinDialogueShowDelay)
            return;
        FindNearbySpeakers();
        if (_nearbySpeakers.Exists(other => other._currentArgs!.Priority >= args.Priority))
            return;
        _nearbySpeakers.ForEach(static other => other.HideBubble());
        if (_currentDrawer.Exists())
            _currentDrawer.Object.Destroy();   // no fade-out: it would overlap the next bubble
        _currentArgs = args;
        _currentDrawer = DrawerTemplate.Create<StickDialogueDrawer>();
        _currentDrawer.Draw(new(args.Text, args.Sprite, _stateController.headT, MRandom.Range(ShowDurationRange)));
        _lastTimeDialogueShown = Clock.RealNow;
        if (!Speakers.Contains(this))
            Speakers.Add(this);
    }

    protected override void OnDestroyed()
    {
        HideBubble();
        Speakers.Remove(this);
    }

    [AtStart]
    static void Begin() => Speakers.Clear();

    void FindNearbySpeakers()
    {
        Speakers.RemoveAll(static speaker => !speaker._currentDrawer.Exists());
        _nearbySpeakers.Clear();
        foreach (StickDialogueController speaker in Speakers)
            if (speaker != this && speaker.Object.ActiveInScene && Vector2.Distance(speaker._stateController.headT.Position, _stateController.headT.Position) <= CrowdRadius)
                _nearbySpeakers.Add(speaker);
    }

    void OnEvent(string eventName)
    {
        if (EventMappings.Mappings.Find(mapping => mapping.EventName == eventName)?.DialogueConfigs is { } lines && lines.Choose(lines.Priority) is { } args)
            _stateController.ShowDialogue(args);
    }

    void OnStateChanged(StickState before, StickState after)
    {
        if (after == StickState.Dead)
            HideBubble();
    }

    void HideBubble()
    {
        if (_currentDrawer.Exists())
            _currentDrawer.Hide();
    }
}
