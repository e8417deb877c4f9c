using Korvo.Audio;
using Korvo.Stats;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Tricks;
using Mirevale.Progression.Statistics;

namespace Mirevale.Gameplay.Tricks;

/// <summary>Counts the player's front and back flips during each flight.</summary>
public class TrickDetectionSystem : Component
{
    public static TrickDetectionSystem Instance;

    public AudioInfoSO FlipAudio = AudioInfoSO.Get("Effects/Flip");

    bool _wasGrounded = true;
    int _frontFlipCount;
    int _backFlipCount;
    float _lastAngle;   // angle of the chest, in degrees
    float _accumulatedRotation;   // clockwise degrees since the last full turn

    public void Init() => Instance = this;

    /// <summary>Forgets the current flight when a new level starts.</summary>
    public void OnGameSystemInitialize() => _wasGrounded = true;

    protected override void OnFrame()
    {
        if (!GameSystem.inst.Exists() || GameSystem.inst.State != GameState.Gameplay || !SPlayer.instance.Exists())
            return;
        SController figure = SPlayer.instance.controller;
        bool isFlying = figure is { CurrentModel: StickModel.Physics, physicsController: { isGrounded: false, IsInFluid: false } };
        if (isFlying && _wasGrounded)
            BeginFlight(figure);
        _wasGrounded = !isFlying;
        if (isFlying)
            CheckFlips(figure);
    }

    void BeginFlight(SController figure)
    {
        (_frontFlipCount, _backFlipCount, _accumulatedRotation) = (0, 0, 0);
        _lastAngle = figure.GetCurrentRootT().ScreenAngle;
    }

    /// <summary>Counts full turns, except while swinging from something.</summary>
    void CheckFlips(SController figure)
    {
        SceneObject chest = figure.GetCurrentRootT();
        _accumulatedRotation += Geometry.NormalizeAngle(_lastAngle - chest.ScreenAngle);
        _lastAngle = chest.ScreenAngle;
        if (Math.Abs(_accumulatedRotation) < 360)
            return;
        bool isForward = _accumulatedRotation > 0;
        _accumulatedRotation -= isForward ? 360 : -360;
        if (figure.physicsController.isHanging)
            return;
        if (isForward)
            Count(TrickType.FrontFlip, ++_frontFlipCount, chest);
        else
            Count(TrickType.BackFlip, ++_backFlipCount, chest);
    }

    void Count(TrickType trick, int combo, SceneObject source)
    {
        StatManager.Instance.AddStat(new TypedStat<TrickType>(EStat.Trick, trick, 1));
        AudioManager.Instance.PlayAt(FlipAudio, source.Position);
        TrickPopupUI.Instance.Show(new(trick, combo));
    }
}
