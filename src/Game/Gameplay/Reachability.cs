using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Enter;
using Mirevale.Gameplay.View;
using Mirevale.LevelObjects.Fire;

namespace Mirevale.Gameplay;

/// <summary>Judges what the player can still reach from where he is: on his legs, by a shot, or by falling.</summary>
public class Reachability
{
    /// <summary>In metres: whoever walks gets over a hurdle and down from an edge so high, and reaches so far up. No fire may be so near.</summary>
    const float MaxStepUp = SPController.Hurdle, MaxDrop = 3, MaxReachUp = 3, FireClearance = 1.5f;

    /// <summary>In metres: a flag so much lower is best fallen to.</summary>
    const float MinFall = 5;

    /// <summary>In metres: whoever has somebody to beat within so many is in the middle of a fight.</summary>
    const float CombatRange = 18;

    /// <summary>In metres: so far he gets with whatever he holds in his hands.</summary>
    const float MeleeRange = 1.5f;

    /// <summary>In kilograms: lighter things he pushes out of his way.</summary>
    const float MaxPushableMass = 30;

    /// <summary>Of a floor's normal: whoever sets off up a slope that leans more slides back.</summary>
    const float MaxSlope = 0.08f;

    /// <summary>A shot is stopped by what lies about, too.</summary>
    static readonly LayerSet WallLayers = Layers.Set("ground"), CoverLayers = Layers.Set("ground", "Default");

    readonly List<FireArea> _fires = [];

    /// <summary>Of the stages that he can walk into.</summary>
    readonly List<ColliderTrigger> _entrances = [];

    /// <summary>If he gets up and walks he comes to a flag, a foe or a stage.</summary>
    public bool CanWalkToGoal => WalkDirection != SOrientation.none;

    /// <summary>To which he walks there: on, or back to a flag. None if he comes to nothing.</summary>
    public SOrientation WalkDirection
    {
        get
        {
            SOrientation forward = GameSystem.inst.GetWalkDirection(PlayerPosition.X), back = SUtils.ToOrientation(-SUtils.ToInt(forward));
            return CanWalkTo(RemainingFlags.Concat(EnemyTorsos).Concat(_entrances.Select(static entrance => entrance.Object).Where(static entrance => entrance.ActiveInScene)), forward) ? forward
                : CanWalkTo(RemainingFlags, back) ? back
                : SOrientation.none;
        }
    }

    public static bool HasEnemyInSight => EnemyTorsos.Any(static enemy => GetOffsetTo(enemy).Length() < CombatRange && HasClearLine(PlayerPosition + new Vector2(0, MaxStepUp), GetOffsetTo(enemy), WallLayers));

    /// <summary>One of them whom he sees and hits from where he is, if a shot flies so many metres.</summary>
    public static bool HasTargetInRange(float reach) =>
        EnemyTorsos.Concat(GetEnemyLimbs("head")).Any(enemy => GetOffsetTo(enemy).Length() < Math.Clamp(reach, MeleeRange, CombatRange) && CameraFollow.inst!.cam.View.Contains(enemy.Position) && HasClearLine(ChestPosition, enemy.Position - ChestPosition, CoverLayers));

    public static bool HasFlagBelow => RemainingFlags.Select(GetOffsetTo).Any(static offset => offset.Y < -MinFall && offset.Y < -MathF.Abs(offset.X));

    /// <summary>All that he still has to reach stands higher than he is.</summary>
    public static bool IsBelowAllFlags => RemainingFlags.Any() && RemainingFlags.All(static flag => GetOffsetTo(flag).Y > 0);

    static LayerSet GroundLayers => SPlayer.instance.controller.physicsController.groundedLayerMask;

    /// <summary>Those that he still has to reach.</summary>
    static IEnumerable<SceneObject> RemainingFlags => GameSystem.inst.Flags.Where(static flag => !flag.IsActivated).Select(static flag => flag.Object);

    static IEnumerable<SceneObject> EnemyTorsos => GetEnemyLimbs("spine1");

    static Vector2 PlayerPosition => SPlayer.instance.controller.GetCurrentRootT().Position;

    static Vector2 ChestPosition => SPlayer.instance.controller.GetLimb("spine2").GetTransform().Position;

    /// <summary>Metres from there to the nearest flag before him that he still has to reach.</summary>
    public static float GetDistanceToFlagAhead(Vector2 position) =>
        RemainingFlags.Where(static flag => GetOffsetTo(flag).X * SUtils.ToInt(SPlayer.instance.controller.Orientation) > 0).Select(flag => Vector2.Distance(flag.Position, position)).DefaultIfEmpty().Min();

    /// <summary>A limb of each. Where there are flags, one can leave them alone.</summary>
    static IEnumerable<SceneObject> GetEnemyLimbs(string limb) => GameSystem.inst.Flags.Count == 0 ? GameSystem.inst.RemainingEnemies.Select(enemy => enemy.controller.GetLimb(limb).GetTransform()) : [];

    /// <summary>Finds what stands in the level.</summary>
    public void ScanLevel()
    {
        Scenes.All(_fires);
        Scenes.All(_entrances, includeInactive: true);
    }

    /// <summary>He gets to one of them on his legs.</summary>
    bool CanWalkTo(IEnumerable<SceneObject> targets, SOrientation direction)
    {
        Vector2 position = PlayerPosition, step = new(SUtils.ToInt(direction), 0);
        if (Physics.Raycast(position, -Vector2.UnitY, MaxDrop, GroundLayers, out RayHit ground))
            position = ground.Point;
        float start = position.Y;
        List<Vector2> goals = [.. targets.Select(static target => target.Position)];
        while (goals.Exists(goal => (goal.X - position.X) * step.X > 0) && CanStep(ref position, step, start))
            if (goals.Exists(goal => MathF.Abs(goal.X - position.X) < 1 && goal.Y - position.Y is > -MaxStepUp and < MaxReachUp))
                return true;
        return false;
    }

    /// <summary>Against no wall, into no gap and no fire, up no steep slope that is higher than where he set off, and on soap only downhill.</summary>
    bool CanStep(ref Vector2 position, Vector2 step, float startHeight)
    {
        Vector2 knee = position + new Vector2(0, MaxStepUp);
        if (Physics.Raycast(knee, step, step.Length(), GroundLayers, out RayHit wall) && IsImmovable(wall.Collider)
            || !Physics.Raycast(knee + step, -Vector2.UnitY, MaxStepUp + MaxDrop, GroundLayers, out RayHit floor))
            return false;
        position = floor.Point;
        float rise = Vector2.Dot(floor.Normal, -step);
        bool slips = rise >= 0 && floor.Collider.Surface.Friction <= LevelParts.Slippery.Friction || rise > MaxSlope && position.Y > startHeight && IsImmovable(floor.Collider);
        return !slips && !_fires.Exists(fire => fire.Enabled && Vector2.Distance(fire.Object.Position, floor.Point) < FireClearance);
    }

    static bool IsImmovable(Collider collider) => collider.Body is null or { Kinematic: true } or { Mass: > MaxPushableMass };

    static bool HasClearLine(Vector2 from, Vector2 offset, LayerSet layers) => !Physics.Raycast(from, offset, offset.Length(), layers, out _);

    static Vector2 GetOffsetTo(SceneObject goal) => goal.Position - PlayerPosition;
}
