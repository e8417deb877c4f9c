using Korvo.Audio;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>Shows the mood of a figure: tints its head, and flashes a sign when the mood changes.</summary>
public class StickEmotionController : Component
{
    const float SoundCooldown = 0.3f;

    StickStateController _stateController;
    SpriteVisual? _currentTransitionRend;
    double _lastTransitionRendTime;
    Color _targetOverlayColor = Color.Clear;
    bool _hasInit;

    /// <summary>Holds the signs. It goes with the head, whichever way that faces.</summary>
    public SceneObject StateRendRootT;
    public SpriteVisual HeadOverlay;

    /// <summary>Of each channel, a second.</summary>
    public float HeadOverlayColorSpeed = 5;
    public List<KeyValue<StickState, Color>> StateOverlayColors = [];

    /// <summary>The first that fits is shown.</summary>
    public List<StateTransitionRend> StateTransitionRends = [];

    /// <summary>In real seconds.</summary>
    public float MaxStateRendDuration = 2;

    public void Init(StickStateController stateController)
    {
        _stateController = stateController;
        StateRendRootT.SetParent(stateController.headT.Children[0], keepWorldTransform: false);
        stateController.State.OnChanged += OnStateChanged;
        _hasInit = true;
    }

    protected override void OnFrame()
    {
        if (!_hasInit || _stateController.State.Value == StickState.Dead)
            return;
        if (_currentTransitionRend != null && Clock.RealNow - _lastTransitionRendTime > MaxStateRendDuration)
            Show(null);
        HeadOverlay.Color = Utils.MoveTowards(HeadOverlay.Color, _targetOverlayColor, HeadOverlayColorSpeed * Clock.Delta);
    }

    void OnStateChanged(StickState before, StickState after)
    {
        LimbSprites.CoverWithTint(_stateController.SController.GetLimb("head"), HeadOverlay);
        _targetOverlayColor = StateOverlayColors.Find(entry => entry.key == after)?.value ?? Color.Clear;
        if (after == StickState.Dead)
            HeadOverlay.Color = Color.Clear;
        if (StateTransitionRends.Find(transition => transition.Fits(before, after)) is { } fitting && fitting.Rend != _currentTransitionRend)
            ShowTransition(fitting);
    }

    void ShowTransition(StateTransitionRend transition)
    {
        if (transition.AudioInfo is { } sound && MRandom.Chance(transition.AudioChance))
            AudioManager.Instance.Play(sound, new() { IsSpatial = true, Transform = HeadOverlay.Object, CooldownTime = SoundCooldown });
        Show(transition.Rend);
        transition.Rend.Pop();
        _lastTransitionRendTime = Clock.RealNow;
    }

    void Show(SpriteVisual? sign)
    {
        _currentTransitionRend = sign;
        foreach (StateTransitionRend transition in StateTransitionRends)
            transition.Rend.Enabled = transition.Rend == sign;
    }
}
