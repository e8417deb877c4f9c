namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>Speaks for a figure: now and then about what it perceives, and whatever others want it to say.</summary>
public class StickDialogueController : Component
{
    /// <summary>In metres from head to head: the bubbles of those who are nearer would lie on one heap.</summary>
    const float CrowdRadius = 2.5f;

    /// <summary>All who have a bubble, or had one lately.</summary>
    static readonly List<StickDialogueController> Speakers = [];

    readonly List<StickDialogueController> _nearbySpeakers = [];
    StickStateController _stateController;
    StickDialogueDrawer? _currentDrawer;
    StickDialogueArgs? _currentArgs;
    double _lastTimeDialogueShown = double.NegativeInfinity;

    public SO_EventMappings EventMappings;

    /// <summary>A bubble.</summary>
    public Template DrawerTemplate;

    /// <summary>In seconds.</summary>
    public Vector2 ShowDurationRange = new(1, 2);

    /// <summary>In real seconds.</summary>
    public float MinDialogueShowDelay = 0.5f;

    public void Init(StickStateController stateController)
    {
        _stateController = stateController;
        stateController.State.OnChanged += OnStateChanged;
        stateController.EventProcessor!.OnEvent += OnEvent;
    }

    /// <summary>Too soon after the last one only what is more important is said. In a crowd one speaks at a time: whoever has the most important to say.</summary>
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
            _currentDrawer.Object.Destroy();   // one would see the next before it has gone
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
