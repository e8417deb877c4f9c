using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Enter;
using Mirevale.Gameplay.View;
using Mirevale.LevelObjects.Fire;

namespace Mirevale.Gameplay;

/// <summary>Judges what the player can still reach from where he is: on his legs, by a shot, or by falling.</summary>
public class WayAhead
{
    /// <summary>In metres: whoever walks gets over a hurdle and down from an edge so high, and reaches so far up. No fire may be so near.</summary>
    const float Hurdle = SPController.Hurdle, Edge = 3, UpperReach = 3, Heat = 1.5f;

    /// <summary>In metres: a flag so much lower is best fallen to.</summary>
    const float Deep = 5;

    /// <summary>In metres: whoever has somebody to beat within so many is in the middle of a fight.</summary>
    const float Fight = 18;

    /// <summary>In metres: so far he gets with whatever he holds in his hands.</summary>
    const float Arm = 1.5f;

    /// <summary>In kilograms: lighter things he pushes out of his way.</summary>
    const float Heavy = 30;

    /// <summary>Of a floor's normal: whoever sets off up a slope that leans more slides back.</summary>
    const float Steep = 0.08f;

    /// <summary>A shot is stopped by what lies about, too.</summary>
    static readonly LayerSet Walls = Layers.Set("ground"), Cover = Layers.Set("ground", "Default");

    readonly List<FireArea> _fires = [];

    /// <summary>Of the stages that he can walk into.</summary>
    readonly List<ColliderTrigger> _entrances = [];

    /// <summary>If he gets up and walks he comes to a flag, a foe or a stage.</summary>
    public bool IsWalkable => Side != SOrientation.none;

    /// <summary>To which he walks there: on, or back to a flag. None if he comes to nothing.</summary>
    public SOrientation Side
    {
        get
        {
            SOrientation on = GameSystem.inst.WayOn(Place.X), back = SUtils.ToOrientation(-SUtils.ToInt(on));
            return LeadsTo(Flags.Concat(Foes).Concat(_entrances.Select(static entrance => entrance.Object).Where(static entrance => entrance.ActiveInScene)), on) ? on
                : LeadsTo(Flags, back) ? back
                : SOrientation.none;
        }
    }

    public static bool HasFoeInSight => Foes.Any(static foe => WayTo(foe).Length() < Fight && IsFree(Place + new Vector2(0, Hurdle), WayTo(foe), Walls));

    /// <summary>One of them whom he sees and hits from where he is, if a shot flies so many metres.</summary>
    public static bool HasTarget(float reach) =>
        Foes.Concat(FoesBy("head")).Any(foe => WayTo(foe).Length() < Math.Clamp(reach, Arm, Fight) && CameraFollow.inst!.cam.View.Contains(foe.Position) && IsFree(Chest, foe.Position - Chest, Cover));

    public static bool HasFlagBelow => Flags.Select(WayTo).Any(static way => way.Y < -Deep && way.Y < -MathF.Abs(way.X));

    /// <summary>All that he still has to reach stands higher than he is.</summary>
    public static bool IsBelowFlags => Flags.Any() && Flags.All(static flag => WayTo(flag).Y > 0);

    static LayerSet Ground => SPlayer.instance.controller.physicsController.groundedLayerMask;

    /// <summary>Those that he still has to reach.</summary>
    static IEnumerable<SceneObject> Flags => GameSystem.inst.Flags.Where(static flag => !flag.IsActivated).Select(static flag => flag.Object);

    static IEnumerable<SceneObject> Foes => FoesBy("spine1");

    static Vector2 Place => SPlayer.instance.controller.GetCurrentRootT().Position;

    static Vector2 Chest => SPlayer.instance.controller.GetLimb("spine2").GetTransform().Position;

    /// <summary>Metres from there to the nearest flag before him that he still has to reach.</summary>
    public static float ToFlag(Vector2 place) =>
        Flags.Where(static flag => WayTo(flag).X * SUtils.ToInt(SPlayer.instance.controller.Orientation) > 0).Select(flag => Vector2.Distance(flag.Position, place)).DefaultIfEmpty().Min();

    /// <summary>A limb of each. Where there are flags, one can leave them alone.</summary>
    static IEnumerable<SceneObject> FoesBy(string limb) => GameSystem.inst.Flags.Count == 0 ? GameSystem.inst.Foes.Select(foe => foe.controller.GetLimb(limb).GetTransform()) : [];

    /// <summary>Finds what stands in the level.</summary>
    public void LookAround()
    {
        Scenes.All(_fires);
        Scenes.All(_entrances, inactive: true);
    }

    /// <summary>He gets to one of them on his legs.</summary>
    bool LeadsTo(IEnumerable<SceneObject> things, SOrientation side)
    {
        Vector2 place = Place, pace = new(SUtils.ToInt(side), 0);
        if (Physics.Ray(place, -Vector2.UnitY, Edge, Ground, out RayHit ground))
            place = ground.Point;
        float start = place.Y;
        List<Vector2> goals = [.. things.Select(static thing => thing.Position)];
        while (goals.Exists(goal => (goal.X - place.X) * pace.X > 0) && CanStep(ref place, pace, start))
            if (goals.Exists(goal => MathF.Abs(goal.X - place.X) < 1 && goal.Y - place.Y is > -Hurdle and < UpperReach))
                return true;
        return false;
    }

    /// <summary>Against no wall, into no gap and no fire, up no steep slope that is higher than where he set off, and on soap only downhill.</summary>
    bool CanStep(ref Vector2 place, Vector2 pace, float start)
    {
        Vector2 knee = place + new Vector2(0, Hurdle);
        if (Physics.Ray(knee, pace, pace.Length(), Ground, out RayHit wall) && IsFirm(wall.Collider)
            || !Physics.Ray(knee + pace, -Vector2.UnitY, Hurdle + Edge, Ground, out RayHit floor))
            return false;
        place = floor.Point;
        float rise = Vector2.Dot(floor.Normal, -pace);
        bool slips = rise >= 0 && floor.Collider.Surface.Friction <= LevelParts.Slippery.Friction || rise > Steep && place.Y > start && IsFirm(floor.Collider);
        return !slips && !_fires.Exists(fire => fire.Enabled && Vector2.Distance(fire.Object.Position, floor.Point) < Heat);
    }

    static bool IsFirm(Collider thing) => thing.Body is null or { Kinematic: true } or { Mass: > Heavy };

    static bool IsFree(Vector2 from, Vector2 way, LayerSet cover) => !Physics.Ray(from, way, way.Length(), cover, out _);

    static Vector2 WayTo(SceneObject goal) => goal.Position - Place;
}
