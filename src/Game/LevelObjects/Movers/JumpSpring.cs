using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A plate on a spring that shoots up when a figure touches it, throwing everything on top into the air.</summary>
public class JumpSpring : Component, ITriggerListener
{
    const float DipDistance = 0.3f,   // metres the plate dips after a throw
        SettlingTime = 0.7f;   // seconds until the plate is still

    public float springDuration;   // seconds per throw

    /// <summary>The height of the plate during a throw, as a fraction of <see cref="springHeight"/>.</summary>
    public Curve springCurve;
    public float springHeight = 3;
    public float springStartY;   // metres; height of the plate at rest

    /// <summary>The fraction of its sideways speed a figure keeps when thrown. At 0, the figure flies straight up.</summary>
    public float SpeedRetention = 1;
    public SceneObject topT, bottomT;   // the visible plates
    public Body topRb;
    public Collider Plate;   // disabled on the way down, so the plate can't crush a figure below it
    public Coil Coil;
    public Vector2 topSpringAnchor, bottomSpringAnchor;   // the ends of the coil, in the plates' local space
    public AudioInfoSO springSound;

    float? _progress;   // from 0 to 1 during a throw, otherwise null

    /// <summary>The figure on the rising plate. Loses its sideways speed so it can't slide off, and regains that speed when thrown.</summary>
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

    /// <summary>Catches figures that arrived while the plate was still moving down.</summary>
    public void TriggerStays(Collider own, Collider other) => TriggerEntered(own, other);

    protected override void OnStarted() => this.Listen<OnInGameRestartEvent>(_ => (_progress, _caughtFigure) = (null, null));

    protected override void OnFixedStep()
    {
        Plate.Enabled = _progress is not { } currentProgress || springCurve.Evaluate(currentProgress) >= springCurve.Evaluate(currentProgress - Clock.Delta / springDuration);
        if (_progress is not { } progress)
            return;
        float height = springCurve.Evaluate(progress);
        topRb.MoveTo(Object.ToWorld(new(0, springStartY + springHeight * height)));
        _progress = progress < 1 ? Math.Min(1, progress + Clock.Delta / springDuration) : null;
        if (_progress is not { } next)
            PlaySettling();
        else if (springCurve.Evaluate(next) < height)
            Release();
    }

    protected override void OnFrame() => Coil.Stretch(Object.ToLocal(bottomT.ToWorld(bottomSpringAnchor)), Object.ToLocal(topT.ToWorld(topSpringAnchor)));

    void Release()
    {
        if (_caughtFigure.Exists())
            _caughtFigure.AddVelocityToAllLimbs(_caughtVelocity * SpeedRetention);
        _caughtFigure = null;
    }

    void PlaySettling() => Tween.Value(topT, -DipDistance, 0, SettlingTime, y => topT.LocalPosition = new(0, y)).With(Ease.OutElastic);

    [Template("Prefabs/LevelObjects/JumpSpring")]
    static SceneObject Build()
    {
        const float width = 1.8f, thickness = 0.22f, rest = 0.8f, peak = 0.8f;
        var spring = new JumpSpring
        {
            springDuration = 0.5f, springStartY = rest, springCurve = new(new(0, 0, 0, 0), new(peak, 1, 2 / peak), new(1, 0)), springSound = LevelParts.GetLevelSound("Spring"),
            bottomT = new("base") { LevelParts.CreatePicture("Movers/movers#spring-base", -41) }, bottomSpringAnchor = new(0, 0.2f),
            topT = new("top") { LevelParts.CreatePicture("Movers/movers#spring-plate", -40) }, topSpringAnchor = new(0, -0.08f),
            topRb = new() { Kinematic = true }, Plate = new(Shape.Box(width, thickness)), Coil = new() { Radius = 0.45f },
        };
        return new("JumpSpring")
        {
            spring, spring.Coil, spring.bottomT, new Collider(Shape.Box(width, thickness, new(0, thickness / 2))),
            new Collider(Shape.Box(0.96f, rest - thickness, new(0, rest / 2))), new Collider(Shape.Box(width, 0.3f, new(0, rest + 0.2f))) { IsTrigger = true },
            new SceneObject("plate", position: new(0, rest)) { spring.topRb, spring.topT, new RestartableBody(), new CollisionImpulseMod { Modifier = 0 }, spring.Plate },
        };
    }
}
