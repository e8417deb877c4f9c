using Mirevale.Gameplay;
using Mirevale.Stick.Behaviour;

namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>Aims and fires for a figure that thinks for itself: at the player or a friend of his, whoever is nearer.</summary>
[Order(-70)]
public partial class EnemyWeaponController : Component
{
    /// <summary>He waits longer than the player between two shots.</summary>
    public const float enemyWeaponTimingsMultiplier = 2;

    /// <summary>Degrees.</summary>
    const float SteadyAngle = 1;

    /// <summary>Game seconds until whom he has lost has to be found anew.</summary>
    const float TargetMemoryTime = 1;

    /// <summary>The limbs of a figure, best targets first.</summary>
    static readonly int[] TargetLimbs = [.. Enumerable.Range(0, SUtils.limbsCount).OrderByDescending(static limb => SUtils.limbsWeaponIKPriority[SUtils.limbsNames[limb]])];

    readonly EngineLogger _log = new("EnemyWeaponController");

    public SController controller;

    /// <summary>Degrees upwards from the way his chest faces: as far as his shoulders turn.</summary>
    public float minAimAngle = -190, maxAimAngle = 80;

    /// <summary>Where he points while he sees nobody: degrees upwards from the way he stands.</summary>
    public float noTrackAimAngle = -50;

    /// <summary>The lower, the more warning he gives.</summary>
    public float aimingSpeed = 300;

    /// <summary>He fires when his aim is off by less.</summary>
    public float minAbleToShootAngle = 7.5f;

    /// <summary>Metres. Beyond the reach of his weapon he attacks nobody, however far he sees.</summary>
    public float attackRadius = 12;

    /// <summary>Metres that his shots fly; at 0 as far as his weapon's do.</summary>
    public float shotDistance;

    /// <summary>Game seconds with the weapon in his hands before he looks for anybody.</summary>
    public float trackTargetStartDelay = 0.5f;

    /// <summary>Game seconds between finding somebody and the first shot.</summary>
    public float Warning = 0.2f;

    /// <summary>What he comes with.</summary>
    public WeaponSpawnTemplate currentSpawnTemplate = new();

    SController? _targetOverride;
    double _targetFoundTime, _lastOnTargetTime = double.NegativeInfinity;

    /// <summary>Degrees upwards from the way his chest faces.</summary>
    public float aimingAngle { get; private set; }
    public SController? targetController { get; private set; }

    /// <summary>He has somebody within reach. What he feels then, and says, is his mind's business.</summary>
    public bool IsAttacking
    {
        get;
        private set
        {
            bool begins = value && !field;
            field = value;
            if (begins)
                controller.stickStateController?.EventProcessor?.ProcessEvent("Attacking");
        }
    }

    /// <summary>The next shot will hit whom he attacks.</summary>
    public bool IsOnTarget { get; private set; }

    /// <summary>Who has won or lost is left alone.</summary>
    bool CanFight => !controller.isStunned && !controller.isHeld && controller.stickStateController?.State.Value != StickState.Terrified && !(GameSystem.inst.Exists() && GameSystem.inst.HasEnded);

    float Reach => Math.Min(attackRadius, Vector2.Distance(_shoulder.Position, currentWeapon!.shootPoint.Position) + currentWeapon.shotDistance);

    /// <summary>Whom he attacks from now on, however near others are.</summary>
    [SceneCall]
    public void SetTargetOverride(SController target) => _targetOverride = target;

    /// <summary>He chooses himself again.</summary>
    [SceneCall]
    public void ResetTargetOverride() => _targetOverride = null;

    /// <summary>By so many degrees upwards, as far as he can turn.</summary>
    [SceneCall]
    public void RotateAim(float delta) => aimingAngle = Math.Clamp(aimingAngle + delta, minAimAngle, maxAimAngle);

    protected override void OnFrame()
    {
        IsOnTarget = false;
        if (_grip == null)
            return;
        if (controller.physicsController.HasFallen)
        {
            Drop();
            return;
        }
        if (CanFight)
        {
            Attack(currentWeapon!);
            return;
        }
        IsAttacking = false;
        LowerWeapon();
    }

    void Attack(SWeapon weapon)
    {
        HoldWeapon();
        if (Clock.Now > _equipTime + trackTargetStartDelay)
            ChooseTarget();
        bool canSeeTarget = TryFindAim(out Vector2 aim);
        IsAttacking = Vector2.Distance(_shoulder.Position, aim) <= Reach;
        if (IsAttacking)
            _rest.WakeUp();
        else if (_rest.IsAsleep)
            return;
        _gazeDirection = aim - _shoulder.Position;
        float angleError = MathF.Abs(TurnTowards(aim));
        IsOnTarget = canSeeTarget && _grip!.IsFirm && angleError < minAbleToShootAngle && IsAttacking;
        if (IsOnTarget && HasWarned())
            weapon.Shoot();
    }

    /// <summary>Whoever is found by the line has a moment before the first shot.</summary>
    bool HasWarned()
    {
        if (Clock.Now > _lastOnTargetTime + TargetMemoryTime)
            _targetFoundTime = Clock.Now;
        _lastOnTargetTime = Clock.Now;
        return Clock.Now >= _targetFoundTime + Warning;
    }

    void ChooseTarget()
    {
        SController? chosen = _targetOverride.Exists() ? _targetOverride : FindNearestTarget();
        if (chosen != targetController)
            (targetController, IsAttacking) = (chosen, false);
    }

    /// <summary>The player, unless a friend of his is nearer.</summary>
    SController? FindNearestTarget()
    {
        (SController? nearest, float distance) = (null, float.PositiveInfinity);
        Consider(SController.PlayerFigure);
        if (GameSystem.inst.Exists())
            for (int i = 0; i < GameSystem.inst.Allies.Count; i++)   // unlike foreach it leaves nothing to collect
                Consider(GameSystem.inst.Allies[i].SController);
        return nearest;

        void Consider(SController? figure)
        {
            if (figure.Exists() && Vector2.Distance(figure.GetCurrentRootT().Position, _shoulder.Position) is var away && away < distance)
                (nearest, distance) = (figure, away);
        }
    }

    /// <summary>Finds the best limb to hit among those in sight. A player who is hidden or on a stage is only followed with the weapon. Without a target the barrel sinks.</summary>
    bool TryFindAim(out Vector2 aim)
    {
        Vector2 eye = _shoulder.Position;
        aim = eye + Geometry.Direction(ToWorldAngle(noTrackAimAngle)) * attackRadius * 2;
        if (!targetController.Exists() || Vector2.Distance(eye, targetController.GetLimb("spine0").GetTransform().Position) > Reach)
            return false;
        if (targetController.CurrentModel == StickModel.Animation || targetController.IsHidden || IsWaitingOnVehicle(targetController))
        {
            aim = targetController.GetCurrentRootT().Position;
            return false;
        }
        foreach (int limb in TargetLimbs)
        {
            SPhysicsLimb target = targetController.physicsController.physicsLimbs[limb];
            if (!Physics.Raycast(eye, target.t.Position - eye, 2 * attackRadius, SWeapon.EnemiesTargets, out RayHit hit) || hit.Collider != target.col && !IsTargetVehicle(hit.Collider))
                continue;
            aim = target.t.Position;
            return true;
        }
        return false;
    }

    /// <summary>On a vehicle the player is a ragdoll before he has started.</summary>
    static bool IsWaitingOnVehicle(SController target) => target.IsPlayer && LevelController.instance.Exists() && LevelController.instance.CurrentStage.Value != null;

    /// <summary>What he rides hides him, and is as good as himself.</summary>
    bool IsTargetVehicle(Collider hit) => targetController!.CurrentVehicle is { } mount && hit.GetInParents<IMount>() == mount;

    /// <summary>Turns the weapon on, the way that leads there within its limits. Gives by how much it is off.</summary>
    float TurnTowards(Vector2 aim)
    {
        float targetAngle = Geometry.AngleOf(aim - _shoulder.Position), currentAngle = Geometry.AngleOf(currentWeapon!.shootPoint.Right), middle = (minAimAngle + maxAimAngle) / 2;
        float clampedAngle = Math.Clamp(middle + Geometry.NormalizeAngle(ToWorldAngle(targetAngle - _shoulder.Angle) - middle), minAimAngle, maxAimAngle);
        float remaining = clampedAngle - aimingAngle - Geometry.NormalizeAngle(ToWorldAngle(currentAngle - _shoulder.Angle) - aimingAngle);
        RotateAim(Math.Clamp(remaining / 180, -1, 1) * aimingSpeed * Clock.Delta);
        _grip!.SetSteady(MathF.Abs(remaining) < SteadyAngle);
        return Geometry.NormalizeAngle(targetAngle - currentAngle);
    }

    /// <summary>From an angle as he counts it to one against the clock from the right, and back.</summary>
    float ToWorldAngle(float angle) => controller.Orientation == SOrientation.left ? 180 - angle : angle;
}
