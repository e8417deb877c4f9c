using Korvo.Audio;
using Mirevale.Stick.Outfits;

namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>Shows a figure's mood by tinting its head. When the mood changes, a sign also appears briefly, e.g. drops of sweat.</summary>
public class StickEmotionController : Component
{
    const float SoundCooldown = 0.3f;   // seconds

    StickStateController _stateController;
    SpriteVisual? _currentTransitionRend;
    double _lastTransitionRendTime;
    Color _targetOverlayColor = Color.Clear;
    bool _hasInit;

    /// <summary>The parent of the signs in <see cref="StateTransitionRends"/>. Follows the head and is mirrored with it.</summary>
    public SceneObject StateRendRootT;
    public SpriteVisual HeadOverlay;
    public float HeadOverlayColorSpeed = 5;   // change per second, in each colour channel
    public List<KeyValue<StickState, Color>> StateOverlayColors = [];

    /// <summary>The signs for state changes. If several match a change, only the first one appears.</summary>
    public List<StateTransitionRend> StateTransitionRends = [];
    public float MaxStateRendDuration = 2;   // seconds, real time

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
        if (StateTransitionRends.Find(transition => transition.Matches(before, after)) is { } match && match.Rend != _currentTransitionRend)
            ShowTransition(match);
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
