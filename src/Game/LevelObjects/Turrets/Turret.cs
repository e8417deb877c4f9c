using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Turrets;

/// <summary>Looks around, locks on to whoever it finds, and fires until it is too hot.</summary>
public partial class Turret : Component, IDamagable
{
    /// <summary>How it looks around: by so many degrees to either side, in radians of its swing a second, and never faster than so many degrees a second.</summary>
    const float SweepAngle = 30, SweepFrequency = 1.5f, MaxSweepSpeed = 50;

    static LayerSet FigureLayers => Layers.Set("stickman", "stickman-enemy");

    /// <summary>It helps the player, and leaves his friends alone.</summary>
    public bool IsFriendly;
    public TurretSkinType Skin;
    public TurretVisuals Visuals;
    public WorldHealthbar Healthbar;
    public float StartHealth;

    /// <summary>In game seconds, until it does what it has in mind.</summary>
    public float ChangeStateDelay;

    /// <summary>How far it sees and shoots, in metres.</summary>
    public float Range;

    /// <summary>Between which it sees and shoots, in degrees seen from its own right.</summary>
    public float MinAngle, MaxAngle;

    /// <summary>In degrees a second.</summary>
    public float AimSpeed;

    readonly Collider[] _overlaps = new Collider[256];
    float _health;
    bool _isChangingState;

    /// <summary>The chest that it aims at.</summary>
    SPhysicsLimb? _target;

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

    /// <summary>After a moment, unless it has something else in mind already.</summary>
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

    /// <summary>A destroyed one stays so.</summary>
    public void ChangeState(TurretState state)
    {
        if (state == State || State == TurretState.Destroyed)
            return;
        State = state;
        Visuals.ShowState(state);
        if (state != TurretState.Destroyed)
            return;
        Healthbar.ShowHealthbar(false);
        GetAllInChildren<Collider>().ForEach(static part => part.Enabled = false);   // too high to step over: the wreck would wall the player in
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
        _isChangingState = false;   // what it had in mind went when it was switched off
        ShouldChangeState(TurretState.Searching);
    }

    protected override void OnFrame()
    {
        if (State == TurretState.Searching)
            Search();
        else if (State is TurretState.Firing or TurretState.Cooling)
            Track();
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
            if (collider.Get<SPhysicsLimb>()?.physicsController is { } body && IsEnemy(body.Controller) && body.GetPhysicsLimb("spine0")! is var chest && AngleWithinRange(chest.t))
                _target = chest;
    }

    void Track()
    {
        if (AimAtTarget())
            return;
        _target = null;
        ShouldChangeState(TurretState.Searching);
    }

    /// <summary>Turns to its target, as long as that can be hit.</summary>
    bool AimAtTarget()
    {
        bool isTargetValid = _target.Exists() && IsEnemy(_target.physicsController.Controller) && Vector2.Distance(GunT.Position, _target.t.Position) <= Range && AngleWithinRange(_target.t);
        if (isTargetValid)
            TurnGun(GetAngleTo(_target!.t), AimSpeed);
        return isTargetValid;
    }

    /// <summary>Left alone are the dead, whoever stands on a stage, since no shot reaches him there, and a player who has won.</summary>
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
