using Mirevale.Gameplay;
using Mirevale.Stick.Behaviour;

namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>Aims and fires for an AI-controlled figure. Attacks the player or an ally, whichever is closer.</summary>
[Order(-70)]
public partial class EnemyWeaponController : Component
{
    public const float enemyWeaponTimingsMultiplier = 2;   // enemies take longer between shots than the player
    const float SteadyAngle = 1;   // degrees; once the aim is this close, the figure holds the weapon still
    const float TargetMemoryTime = 1;   // seconds without a clear shot after which a target gets another warning

    /// <summary>The indices of all limbs, best targets first.</summary>
    static readonly int[] TargetLimbIndices = [.. Enumerable.Range(0, SUtils.limbsCount).OrderByDescending(static limb => SUtils.limbsWeaponIKPriority[SUtils.limbsNames[limb]])];

    readonly EngineLogger _log = new("EnemyWeaponController");

    public SController controller;
    public float minAimAngle = -190, maxAimAngle = 80;   // degrees above straight ahead; the limits of the shoulders
    public float noTrackAimAngle = -50;   // degrees above straight ahead while there is no target

    /// <summary>The speed of a half-turn, in degrees per second. Smaller turns are proportionally slower.</summary>
    public float aimingSpeed = 300;
    public float minAbleToShootAngle = 7.5f;   // degrees; the figure only fires if its aim is off by less than this
    public float attackRadius = 12;   // metres, or the weapon's range if that's shorter
    public float shotDistance;   // metres, or 0 for the weapon's own range
    public float trackTargetStartDelay = 0.5f;   // seconds with the weapon in hand before the figure looks for a target
    public float WarningTime = 0.2f;   // seconds between finding a target and the first shot
    public WeaponSpawnTemplate currentSpawnTemplate = new();   // the weapon the figure starts with

    SController? _targetOverride;
    double _targetFoundTime, _lastOnTargetTime = double.NegativeInfinity;
    public float aimingAngle { get; private set; }   // degrees above straight ahead, relative to the chest
    public SController? targetController { get; private set; }

    /// <summary>Whether there is a target within range that isn't behind cover. The figure's AI is notified when this becomes true.</summary>
    public bool IsAttacking
    {
        get;
        private set
        {
            bool isStarting = value && !field;
            field = value;
            if (isStarting)
                controller.stickStateController?.EventProcessor?.ProcessEvent("Attacking");
        }
    }

    /// <summary>Whether the next shot would hit the target.</summary>
    public bool IsOnTarget { get; private set; }

    /// <summary>Whether the figure is able to fight and the level isn't over yet.</summary>
    bool CanFight => !controller.isStunned && !controller.isImmobilized && controller.stickStateController?.State.Value != StickState.Terrified && !(GameSystem.inst.Exists() && GameSystem.inst.HasEnded);

    float AttackRange => Math.Min(attackRadius, Vector2.Distance(_shoulder.Position, currentWeapon!.shootPoint.Position) + currentWeapon.shotDistance);

    /// <summary>Makes the figure attack this target, even if others are closer.</summary>
    [SceneCall]
    public void SetTargetOverride(SController target) => _targetOverride = target;

    /// <summary>Lets the figure choose its own targets again.</summary>
    [SceneCall]
    public void ResetTargetOverride() => _targetOverride = null;

    /// <summary>Raises the aim by this many degrees, within its limits.</summary>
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
        bool canSeeTarget = TryFindAimPoint(out Vector2 aimPoint);
        IsAttacking = Vector2.Distance(_shoulder.Position, aimPoint) <= AttackRange;
        if (IsAttacking)
            _sleepController.WakeUp();
        else if (_sleepController.IsAsleep)
            return;
        _gazeDirection = aimPoint - _shoulder.Position;
        float angleError = MathF.Abs(TurnTowards(aimPoint));
        IsOnTarget = canSeeTarget && _grip!.IsFirm && angleError < minAbleToShootAngle && IsAttacking;
        if (IsOnTarget && HasWarnedTarget())
            weapon.Shoot();
    }

    /// <summary>Returns whether the target has been in the line of fire long enough for the first shot.</summary>
    bool HasWarnedTarget()
    {
        if (Clock.Now > _lastOnTargetTime + TargetMemoryTime)
            _targetFoundTime = Clock.Now;
        _lastOnTargetTime = Clock.Now;
        return Clock.Now >= _targetFoundTime + WarningTime;
    }

    void ChooseTarget()
    {
        SController? newTarget = _targetOverride.Exists() ? _targetOverride : FindNearestTarget();
        if (newTarget != targetController)
            (targetController, IsAttacking) = (newTarget, false);
    }

    /// <summary>Returns the player, or an ally if one is closer.</summary>
    SController? FindNearestTarget()
    {
        (SController? nearest, float minDistance) = (null, float.PositiveInfinity);
        Consider(SController.PlayerFigure);
        if (GameSystem.inst.Exists())
            for (int i = 0; i < GameSystem.inst.Allies.Count; i++)   // foreach would allocate
                Consider(GameSystem.inst.Allies[i].SController);
        return nearest;

        void Consider(SController? figure)
        {
            if (figure.Exists() && Vector2.Distance(figure.GetCurrentRootT().Position, _shoulder.Position) is var distanceToFigure && distanceToFigure < minDistance)
                (nearest, minDistance) = (figure, distanceToFigure);
        }
    }

    /// <summary>Finds the best visible limb to aim at. If the target mustn't be shot yet, returns false and sets `aimPoint` to its position. If it's behind cover or out of range, returns false and sets `aimPoint` to a point that makes the figure lower its weapon.</summary>
    bool TryFindAimPoint(out Vector2 aimPoint)
    {
        Vector2 eye = _shoulder.Position;
        aimPoint = eye + Geometry.Direction(ToWorldAngle(noTrackAimAngle)) * attackRadius * 2;
        if (!targetController.Exists() || Vector2.Distance(eye, targetController.GetLimb("spine0").GetTransform().Position) > AttackRange)
            return false;
        if (targetController.CurrentModel == StickModel.Animation || targetController.IsHidden || IsWaitingOnVehicle(targetController))
        {
            aimPoint = targetController.GetCurrentRootT().Position;
            return false;
        }
        foreach (int limb in TargetLimbIndices)
        {
            SPhysicsLimb target = targetController.physicsController.physicsLimbs[limb];
            if (!Physics.Raycast(eye, target.t.Position - eye, 2 * attackRadius, SWeapon.EnemyTargetLayers, out RayHit hit) || hit.Collider != target.col && !IsTargetVehicle(hit.Collider))
                continue;
            aimPoint = target.t.Position;
            return true;
        }
        return false;
    }

    /// <summary>Returns whether the player is waiting on a vehicle for the ride to start. Their figure is already a ragdoll, but enemies must not fire yet.</summary>
    static bool IsWaitingOnVehicle(SController target) => target.IsPlayer && LevelController.instance.Exists() && LevelController.instance.CurrentStage.Value != null;

    /// <summary>Returns whether the shot would hit the vehicle the target is riding, which counts as hitting the target.</summary>
    bool IsTargetVehicle(Collider collider) => targetController!.CurrentVehicle is { } mount && collider.GetInParents<IMount>() == mount;

    /// <summary>Turns the weapon towards the point, in the direction its limits allow, and returns how many degrees it's still off.</summary>
    float TurnTowards(Vector2 aimPoint)
    {
        float targetAngle = Geometry.AngleOf(aimPoint - _shoulder.Position), currentAngle = Geometry.AngleOf(currentWeapon!.shootPoint.Right), middleAngle = (minAimAngle + maxAimAngle) / 2;
        float clampedAngle = Math.Clamp(middleAngle + Geometry.NormalizeAngle(ToWorldAngle(targetAngle - _shoulder.Angle) - middleAngle), minAimAngle, maxAimAngle);
        float remainingTurn = clampedAngle - aimingAngle - Geometry.NormalizeAngle(ToWorldAngle(currentAngle - _shoulder.Angle) - aimingAngle);
        RotateAim(Math.Clamp(remainingTurn / 180, -1, 1) * aimingSpeed * Clock.Delta);
        _grip!.SetSteady(MathF.Abs(remainingTurn) < SteadyAngle);
        return Geometry.NormalizeAngle(targetAngle - currentAngle);
    }

    /// <summary>Converts an angle above straight ahead to a world angle, or back. The two only differ if the figure is facing left.</summary>
    float ToWorldAngle(float angle) => controller.Orientation == SOrientation.left ? 180 - angle : angle;
}
