using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Turrets;

/// <summary>Looks around, locks on to whoever it finds, and fires until it is too hot.</summary>
public partial class Turret : Component, IDamagable
{
    /// <summary>How it looks around: by so many degrees to either side, in radians of its swing a second, and never faster than so many degrees a second.</summary>
    const float SweepAngle = 30, SweepPace = 1.5f, SweepSpeed = 50;

    static LayerSet Figures => Layers.Set("stickman", "stickman-enemy");

    /// <summary>It helps the player, and leaves his friends alone.</summary>
    public bool IsFriendly;
    public TurretSkinType Skin;
    public TurretFace Face;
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

    readonly Collider[] _found = new Collider[256];
    float _health;
    bool _isChangingState;

    /// <summary>The chest that it aims at.</summary>
    SPhysicsLimb? _target;

    public TurretState State { get; private set; }

    public void TakeDamage(DamageArgs args)
    {
        if (_health <= 0)
            return;
        Face.ShowHit();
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
        Face.Show(state);
        if (state != TurretState.Destroyed)
            return;
        Healthbar.ShowHealthbar(false);
        GetAllInChildren<Collider>().ForEach(static part => part.Enabled = false);   // too high to step over: the wreck would wall the player in
    }

    public bool AngleWithinRange(SceneObject t) => AngleTo(t) is var angle && angle >= MinAngle && angle <= MaxAngle;

    protected override void OnCreated()
    {
        _health = StartHealth;
        Face.Dress(IsFriendly, Skin);
        Healthbar.aboveSpriteRenderer.Color = Face.Side.Color;
        (Face.View.Obstacles, Face.View.Beam.maxDistance) = (BulletMask, Range);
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
        Face.ShowHeat(_overheatTimer / OverheatTime);
        (Face.View.HasTarget, Face.View.IsSure) = (_target != null, State == TurretState.Firing && IsAimed);
    }

    void Search()
    {
        if (_target != null)
        {
            ShouldChangeState(TurretState.Firing);
            Follow();
            return;
        }
        TurnGun(MathF.Sin((float)(Clock.Now * SweepPace)) * SweepAngle, SweepSpeed);
        if (SController.Played.Exists())
            FindTarget();
    }

    void FindTarget()
    {
        foreach (Collider collider in _found.AsSpan(0, Physics.OverlapCircle(Object.Position, Range, Figures, _found)))
            if (collider.Get<SPhysicsLimb>()?.physicsController is { } body && IsFoe(body.Controller) && body.GetPhysicsLimb("spine0")! is var chest && AngleWithinRange(chest.t))
                _target = chest;
    }

    void Track()
    {
        if (Follow())
            return;
        _target = null;
        ShouldChangeState(TurretState.Searching);
    }

    /// <summary>Turns to its target, as long as that can be hit.</summary>
    bool Follow()
    {
        bool isThere = _target.Exists() && IsFoe(_target.physicsController.Controller) && Vector2.Distance(GunT.Position, _target.t.Position) <= Range && AngleWithinRange(_target.t);
        if (isThere)
            TurnGun(AngleTo(_target!.t), AimSpeed);
        return isThere;
    }

    /// <summary>Left alone are the dead, whoever stands on a stage, since no shot reaches him there, and a player who has won.</summary>
    bool IsFoe(SController figure) =>
        figure is { condition: SCondition.alive, CurrentModel: StickModel.Physics }
        && (figure.IsPlayer ? !IsFriendly && IStickLevel.Current is not { IsPlaying: false } : IsFriendly && !figure.IsAlly);

    float AngleTo(SceneObject t) => Geometry.AngleOf(Object.ToLocal(t.Position) - GunT.LocalPosition);

    void TurnGun(float angle, float speed)
    {
        float most = speed * Clock.Delta;
        GunT.LocalAngle += Math.Clamp(Geometry.NormalizeAngle(angle - GunT.LocalAngle), -most, most);
    }
}
