using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Turrets;

/// <summary>A turret that looks around, locks on to enemies and fires until it overheats.</summary>
public partial class Turret : Component, IDamagable
{
    const float SweepAngle = 30,   // degrees to either side
        SweepFrequency = 1.5f,   // radians per second
        MaxSweepSpeed = 50;   // degrees per second

    static LayerSet FigureLayers => Layers.CreateSet("stickman", "stickman-enemy");

    public bool IsFriendly;   // fights on the player's side
    public TurretSkinType Skin;
    public TurretVisuals Visuals;
    public WorldHealthbar Healthbar;
    public float StartHealth;
    public float ChangeStateDelay;   // seconds
    public float Range;   // metres
    public float MinAngle, MaxAngle;   // degrees, relative to the turret
    public float AimSpeed;   // degrees per second

    readonly Collider[] _overlaps = new Collider[256];
    float _health;
    bool _isChangingState;
    SPhysicsLimb? _target;   // the hip of the figure the turret is aiming at

    public TurretState State { get; private set; }

    public void TakeDamage(DamageArgs args)
    {
        if (_health <= 0)
            return;
        Visuals.ShowHit();
        _health -= args.GetDamage();
        Healthbar.SetValue(_health / StartHealth);
        if (_health <= 0)
            ChangeState(TurretState.Destroyed);
    }

    /// <summary>Changes the state after a short delay, unless another change is already pending.</summary>
    public void ShouldChangeState(TurretState state)
    {
        if (state == State || _isChangingState)
            return;
        _isChangingState = true;
        this.Wait(() =>
        {
            _isChangingState = false;
            ChangeState(state);
        }, ChangeStateDelay);
    }

    /// <summary>Changes the state immediately. Destroyed turrets stay destroyed.</summary>
    public void ChangeState(TurretState state)
    {
        if (state == State || State == TurretState.Destroyed)
            return;
        State = state;
        Visuals.ShowState(state);
        if (state != TurretState.Destroyed)
            return;
        Healthbar.ShowHealthbar(false);
        GetAllInChildren<Collider>().ForEach(static collider => collider.Enabled = false);   // the wreck would trap the player, because it's too high to step over
    }

    public bool AngleWithinRange(SceneObject t) => GetAngleTo(t) is var angle && angle >= MinAngle && angle <= MaxAngle;

    protected override void OnCreated()
    {
        _health = StartHealth;
        Visuals.ApplySkin(IsFriendly, Skin);
        Healthbar.aboveSpriteRenderer.Color = Visuals.Style.Color;
        (Visuals.Searchlight.Obstacles, Visuals.Searchlight.Beam.maxDistance) = (BulletMask, Range);
    }

    protected override void OnEnabled()
    {
        _isChangingState = false;   // disabling the turret has cancelled any pending change
        ShouldChangeState(TurretState.Searching);
    }

    protected override void OnFrame()
    {
        if (State == TurretState.Searching)
            Search();
        else if (State is TurretState.Firing or TurretState.Cooling)
            TrackTarget();
        if (State == TurretState.Firing)
            Fire();
        else
            CoolDown();
        Visuals.ShowHeat(_overheatTimer / OverheatTime);
        (Visuals.Searchlight.HasTarget, Visuals.Searchlight.IsAimed) = (_target != null, State == TurretState.Firing && IsAimed);
    }

    void Search()
    {
        if (_target != null)
        {
            ShouldChangeState(TurretState.Firing);
            AimAtTarget();
            return;
        }
        TurnGun(MathF.Sin((float)(Clock.Now * SweepFrequency)) * SweepAngle, MaxSweepSpeed);
        if (SController.PlayerFigure.Exists())
            FindTarget();
    }

    void FindTarget()
    {
        foreach (Collider collider in _overlaps.AsSpan(0, Physics.OverlapCircle(Object.Position, Range, FigureLayers, _overlaps)))
            if (collider.Get<SPhysicsLimb>()?.physicsController is { } body && IsEnemy(body.Controller) && body.GetPhysicsLimb("spine0")! is var hip && AngleWithinRange(hip.t))
                _target = hip;
    }

    void TrackTarget()
    {
        if (AimAtTarget())
            return;
        _target = null;
        ShouldChangeState(TurretState.Searching);
    }

    /// <summary>Turns towards the target if the turret can still hit it, and returns whether it can.</summary>
    bool AimAtTarget()
    {
        bool isTargetValid = _target.Exists() && IsEnemy(_target.physicsController.Controller) && Vector2.Distance(GunT.Position, _target.t.Position) <= Range && AngleWithinRange(_target.t);
        if (isTargetValid)
            TurnGun(GetAngleTo(_target!.t), AimSpeed);
        return isTargetValid;
    }

    /// <summary>Returns whether the turret should attack a figure. It spares players who have won, and anyone on a stage, where shots can't hit them.</summary>
    bool IsEnemy(SController figure) =>
        figure is { condition: SCondition.alive, CurrentModel: StickModel.Physics }
        && (figure.IsPlayer ? !IsFriendly && IStickLevel.Current is not { IsPlaying: false } : IsFriendly && !figure.IsAlly);

    float GetAngleTo(SceneObject t) => Geometry.AngleOf(Object.ToLocal(t.Position) - GunT.LocalPosition);

    void TurnGun(float angle, float speed)
    {
        float maxStep = speed * Clock.Delta;
        GunT.LocalAngle += Math.Clamp(Geometry.NormalizeAngle(angle - GunT.LocalAngle), -maxStep, maxStep);
    }
}
