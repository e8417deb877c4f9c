using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A plate on a coil, which leaps up when a figure comes onto it and throws whatever lies there.</summary>
public class JumpSpring : Component, ITriggerListener
{
    /// <summary>After a leap what is seen of the plate dips by so many metres, and trembles for so many seconds.</summary>
    const float DipDistance = 0.3f, SettlingTime = 0.7f;

    /// <summary>Of a leap, in game seconds.</summary>
    public float springDuration;

    /// <summary>Where the plate is in the course of a leap, as a share of its height.</summary>
    public Curve springCurve;
    public float springHeight = 3;

    /// <summary>Where the plate rests.</summary>
    public float springStartY;

    /// <summary>The share of his speed along the plate that a figure keeps. At 0 it is thrown straight up.</summary>
    public float KeptSpeed = 1;

    /// <summary>What is seen of the plates.</summary>
    public SceneObject topT, bottomT;
    public Body topRb;

    /// <summary>Not there while it snaps back: it would crush whoever has slipped under it.</summary>
    public Collider Plate;

    /// <summary>From one plate to the other.</summary>
    public Coil Coil;

    /// <summary>Where the coil ends, as the plates see it.</summary>
    public Vector2 topSpringAnchor, bottomSpringAnchor;
    public AudioInfoSO springSound;

    /// <summary>Of the leap, from 0 to 1.</summary>
    float? _progress;

    /// <summary>Who comes along fast would be off the plate before it throws him: he gets his speed back when it does.</summary>
    SPController? _caughtFigure;
    Vector2 _caughtVelocity;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (_progress != null || other.Object.Layer != SUtils.StickmanLayer && other.Object.Layer != SUtils.EnemyLayer)
            return;
        _progress = 0;
        AudioManager.Instance.PlayAt(springSound, Object.Position);
        _caughtFigure = other.Get<SPhysicsLimb>()?.physicsController;
        _caughtVelocity = _caughtFigure?.RemoveVelocityAlong(Object.Right) ?? default;
    }

    /// <summary>He may have come while it still snapped back.</summary>
    public void TriggerStays(Collider own, Collider other) => TriggerEntered(own, other);

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => (_progress, _caughtFigure) = (null, null));

    protected override void OnFixedStep()
    {
        Plate.Enabled = _progress is not { } currentProgress || springCurve.At(currentProgress) >= springCurve.At(currentProgress - Clock.Delta / springDuration);
        if (_progress is not { } progress)
            return;
        float height = springCurve.At(progress);
        topRb.MoveTo(Object.ToWorld(new(0, springStartY + springHeight * height)));
        _progress = progress < 1 ? Math.Min(1, progress + Clock.Delta / springDuration) : null;
        if (_progress is not { } next)
            PlaySettling();
        else if (springCurve.At(next) < height)
            Release();
    }

    protected override void OnFrame() => Coil.Stretch(Object.ToLocal(bottomT.ToWorld(bottomSpringAnchor)), Object.ToLocal(topT.ToWorld(topSpringAnchor)));

    void Release()
    {
        if (_caughtFigure.Exists())
            _caughtFigure.AddVelocityToAllLimbs(_caughtVelocity * KeptSpeed);
        _caughtFigure = null;
    }

    void PlaySettling() => Tween.Value(topT, -DipDistance, 0, SettlingTime, y => topT.LocalPosition = new(0, y)).With(Ease.OutElastic);

    [Template("Prefabs/LevelObjects/JumpSpring")]
    static SceneObject Build()
    {
        const float width = 1.8f, thickness = 0.22f, rest = 0.8f, peak = 0.8f;
        var spring = new JumpSpring
        {
            springDuration = 0.5f, springStartY = rest, springCurve = new(new(0, 0, 0, 0), new(peak, 1, 2 / peak), new(1, 0)), springSound = LevelParts.LevelSound("Spring"),
            bottomT = new("base") { LevelParts.Picture("Movers/movers#spring-base", -41) }, bottomSpringAnchor = new(0, 0.2f),
            topT = new("top") { LevelParts.Picture("Movers/movers#spring-plate", -40) }, topSpringAnchor = new(0, -0.08f),
            topRb = new() { Kinematic = true }, Plate = new(Shape.Box(width, thickness)), Coil = new() { Radius = 0.45f },
        };
        return new("JumpSpring")
        {
            spring, spring.Coil, spring.bottomT, new Collider(Shape.Box(width, thickness, new(0, thickness / 2))),
            new Collider(Shape.Box(0.96f, rest - thickness, new(0, rest / 2))), new Collider(Shape.Box(width, 0.3f, new(0, rest + 0.2f))) { IsTrigger = true },
            new SceneObject("plate", at: new(0, rest)) { spring.topRb, spring.topT, new RestartableBody(), new CollisionImpulseMod { Modifier = 0 }, spring.Plate },
        };
    }
}
