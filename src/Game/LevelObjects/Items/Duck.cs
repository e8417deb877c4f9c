using Korvo.Audio;
using Mirevale.Gameplay.Roles;
using Mirevale.Ui.Audio;

namespace Mirevale.LevelObjects.Items;

/// <summary>Looks at whoever comes near, and quacks at him. It also blinks.</summary>
public class Duck : Component
{
    /// <summary>In metres.</summary>
    const float Sight = 9;

    /// <summary>How far its head tilts, in degrees.</summary>
    const float Highest = 35, Lowest = -20;

    /// <summary>In seconds.</summary>
    const float TurnTime = 0.08f, BlinkEvery = 2.7f, BlinkTime = 0.13f, FlightTime = 0.9f;

    static readonly Vector2 QuackEvery = new(1.6f, 3.2f);

    /// <summary>Out of sight, in metres.</summary>
    static readonly Vector2 Flight = new(5, 12);

    public SceneObject Trunk, Head;
    public SpriteVisual Eyelid;
    public AudioInfoSO QuackAudioInfo;

    float _side = 1, _sideSpeed, _tilt, _tiltSpeed;
    double _nextQuack;

    /// <summary>Something loud chases it away, until the level begins anew.</summary>
    [SceneCall]
    public void Flee()
    {
        if (!Object.ActiveInScene)
            return;
        Quack();
        Object.TweenPosition(Object.Position + Flight, FlightTime).With(Ease.InQuad).Then(() => Object.Active = false);
    }

    protected override void OnFrame()
    {
        Eyelid.Enabled = Clock.Now % BlinkEvery < BlinkTime;
        Vector2 player = SPlayer.instance.Exists() ? Object.ToLocal(SPlayer.instance.controller.GetCurrentRootT().Position) - Head.LocalPosition : new(float.MaxValue);
        bool isNear = player.Length() < Sight;
        Look(isNear ? player : Vector2.UnitX);
        if (isNear && Clock.Now > _nextQuack)
            Quack();
    }

    void Look(Vector2 way)
    {
        float tilt = Math.Clamp(Geometry.AngleOf(way with { X = Math.Abs(way.X) }), Lowest, Highest);
        _side = Smooth.Damp(ref _sideSpeed, _side, way.X < 0 ? -1 : 1, TurnTime, Clock.Delta);
        _tilt = Smooth.Damp(ref _tiltSpeed, _tilt, tilt, TurnTime, Clock.Delta);
        (Head.Scale, Head.LocalAngle) = (new(_side, 1), _side * _tilt);
    }

    void Quack()
    {
        _nextQuack = Clock.Now + MRandom.Range(QuackEvery);
        AudioManager.Instance.PlayAt(QuackAudioInfo, Object.Position);
        Tween.Complete(Trunk);
        Trunk.PunchScale(new(0.1f, -0.14f), 0.35f, vibrato: 4);
    }
}
