using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Enter;
using Mirevale.LevelObjects.Fire;

namespace Mirevale.Gameplay;

/// <summary>Estimates what the player can still reach from the current position by walking, shooting or falling. Distances are in metres.</summary>
public class Reachability
{
    const float MaxStepUp = SPController.MaxStepUp,   // metres; the highest step the player can walk up
        MaxDrop = 3,   // metres; the deepest drop the player can walk off
        MaxReachUp = 3,   // metres a goal can be above the player
        FireClearance = 1.5f;   // metres to keep away from fires

    /// <summary>The depth from which flags below the player are best reached by falling, in metres.</summary>
    const float MinFallDepth = 5;

    /// <summary>The maximum distance of enemies that count as part of the current fight, in metres.</summary>
    const float CombatRange = 18;
    const float MeleeRange = 1.5f;

    /// <summary>The heaviest object the player can push out of the way, in kilograms.</summary>
    const float MaxPushableMass = 30;

    /// <summary>Objects on the "Default" layer stop shots, but don't count as walls.</summary>
    static readonly LayerSet WallLayers = Layers.CreateSet("ground"), CoverLayers = Layers.CreateSet("ground", "Default");

    readonly List<FireArea> _fires = [];

    /// <summary>The trigger zones of stages the player can walk into.</summary>
    readonly List<ColliderTrigger> _entrances = [];

    /// <summary>Whether the player can walk to a flag, an enemy or a stage.</summary>
    public bool CanWalkToGoal => WalkDirection != SOrientation.none;

    /// <summary>Which way the player has to walk to reach a goal, or none if that's impossible.</summary>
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

    /// <summary>Returns whether an enemy is on screen, within <paramref name="reach"/> metres and not behind cover.</summary>
    public static bool HasTargetInRange(float reach) =>
        EnemyTorsos.Concat(GetEnemyLimbs("head")).Any(enemy => GetOffsetTo(enemy).Length() < Math.Clamp(reach, MeleeRange, CombatRange) && CameraFollow.inst!.cam.View.Contains(enemy.Position) && HasClearLine(ChestPosition, enemy.Position - ChestPosition, CoverLayers));

    public static bool HasFlagBelow => RemainingFlags.Select(GetOffsetTo).Any(static offset => offset.Y < -MinFallDepth && offset.Y < -MathF.Abs(offset.X));

    public static bool IsBelowAllFlags => RemainingFlags.Any() && RemainingFlags.All(static flag => GetOffsetTo(flag).Y > 0);

    static LayerSet GroundLayers => SPlayer.instance.controller.physicsController.groundedLayerMask;

    static IEnumerable<SceneObject> RemainingFlags => GameSystem.inst.Flags.Where(static flag => !flag.IsActivated).Select(static flag => flag.Object);

    static IEnumerable<SceneObject> EnemyTorsos => GetEnemyLimbs("spine1");

    static Vector2 PlayerPosition => SPlayer.instance.controller.GetCurrentRootT().Position;

    static Vector2 ChestPosition => SPlayer.instance.controller.GetLimb("spine2").GetTransform().Position;

    /// <summary>Returns the distance from <paramref name="position"/> to the nearest remaining flag in front of the player, or 0 if there is none.</summary>
    public static float GetDistanceToFlagAhead(Vector2 position) =>
        RemainingFlags.Where(static flag => GetOffsetTo(flag).X * SUtils.ToInt(SPlayer.instance.controller.Orientation) > 0).Select(flag => Vector2.Distance(flag.Position, position)).DefaultIfEmpty().Min();

    /// <summary>Returns the given limb of every enemy the player still has to kill. Empty while there are flags left, because players are sent to those first.</summary>
    static IEnumerable<SceneObject> GetEnemyLimbs(string limb) => !RemainingFlags.Any() ? GameSystem.inst.RemainingEnemies.Select(enemy => enemy.controller.GetLimb(limb).GetTransform()) : [];

    /// <summary>Finds the level's fires and stage entrances.</summary>
    public void ScanLevel()
    {
        Scenes.All(_fires);
        Scenes.All(_entrances, includeInactive: true);
    }

    /// <summary>Returns whether the player can walk to any of the targets.</summary>
    bool CanWalkTo(IEnumerable<SceneObject> targets, SOrientation direction)
    {
        Vector2 position = PlayerPosition, step = new(SUtils.ToInt(direction), 0);
        if (Physics.Raycast(position, -Vector2.UnitY, MaxDrop, GroundLayers, out RayHit ground))
            position = ground.Point;
        List<Vector2> goals = [.. targets.Select(static target => target.Position)];
        while (goals.Exists(goal => (goal.X - position.X) * step.X > 0) && CanStep(ref position, step))
            if (goals.Exists(goal => MathF.Abs(goal.X - position.X) < 1 && goal.Y - position.Y is > -MaxStepUp and < MaxReachUp))
                return true;
        return false;
    }

    /// <summary>Moves <paramref name="position"/> forward by one step. Returns false if the player can't take this step, e.g. because of a wall, a steep slope, ice, a gap or a fire.</summary>
    bool CanStep(ref Vector2 position, Vector2 step)
    {
        Vector2 knee = position + new Vector2(0, MaxStepUp);
        if (Physics.Raycast(knee, step, step.Length(), GroundLayers, out RayHit wall) && IsImmovable(wall.Collider)
            || !Physics.Raycast(knee + step, -Vector2.UnitY, MaxStepUp + MaxDrop, GroundLayers, out RayHit floor))
            return false;
        position = floor.Point;
        bool isTooSlippery = Vector2.Dot(floor.Normal, step) <= 0 && floor.Collider.Surface.Friction <= LevelParts.SlipperySurface.Friction;
        return !isTooSlippery && !_fires.Exists(fire => fire.Enabled && Vector2.Distance(fire.Object.Position, floor.Point) < FireClearance);
    }

    static bool IsImmovable(Collider collider) => collider.Body is null or { Kinematic: true } or { Mass: > MaxPushableMass };

    static bool HasClearLine(Vector2 start, Vector2 offset, LayerSet layers) => !Physics.Raycast(start, offset, offset.Length(), layers, out _);

    static Vector2 GetOffsetTo(SceneObject goal) => goal.Position - PlayerPosition;
}
