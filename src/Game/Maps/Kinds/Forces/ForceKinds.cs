using Mirevale.Gameplay;
using Mirevale.LevelObjects.Machines;
using Mirevale.LevelObjects.Movers;
using Mirevale.Maps.Kinds.Marks;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds.Forces;

/// <summary>What pushes, throws and carries.</summary>
static class ForceKinds
{
    [AtStart]
    static void Begin()
    {
        MapKinds.Add(MapObjectType.JumpSpring, static thing => new MO_JumpSpring { JumpSpring = thing.Get<JumpSpring>()!, DisplaySortingOrder = true });
        MapKinds.Add(MapObjectType.Fan, static thing => new MO_Fan { Fan = thing.GetInChildren<Fan>(includeInactive: true)!, DisplaySortingOrder = true });
        MapKinds.Add(MapObjectType.ForceArea, MarkParts.Zone, SetUpForceArea);
        MapKinds.Add(MapObjectType.SpeedUp, static () => new("SpeedUp", layer: "zone") { new Collider(Shape.Box(1, 1)) { IsTrigger = true } }, SetUpSpeedUp);
        MapKinds.Add(MapObjectType.MovingPlatform, SetUpPlatform);
    }

    static MapObject SetUpForceArea(SceneObject zone)
    {
        var kind = new MO_ForceArea { Arrow = new("arrow", active: false) { MarkParts.Picture("wind", 3) } };
        MarkParts.MarkZone(zone, kind, "force", Paint.Sky, kind.Arrow);
        return kind;
    }

    static MapObject SetUpSpeedUp(SceneObject strip) => new MO_SpeedUp
    {
        Zone = strip.Get<Collider>()!, MakeArrow = static () => LevelParts.Picture("Movers/speed-up#arrow", -43), Sound = LevelParts.EffectSound("SpeedPad"), ForceMode = ForceKind.Acceleration,
        ArrowGradient = new((0, Paint.Sun), (0.4f, Color.White)) { Alphas = [(0, 1), (0.4f, 0.35f), (0.9f, 0.35f), (1, 1)] }, GradientSpeed = 8,
    };

    /// <summary>Its shadow stands where it goes.</summary>
    static MapObject SetUpPlatform(SceneObject thing)
    {
        var platform = thing.Get<MovingPlatform>()!;
        SpriteVisual shadow = LevelParts.Picture("Movers/movers#platform", -41);
        shadow.Color = Color.White.Faded(0.4f);
        var kind = new MO_MovingPlatform { MovingPlatform = platform, Holds = platform.Ends, Way = MarkParts.Way(), Preview = new("preview", active: false) { shadow }, DisplaySortingOrder = true };
        kind.Way.Object.Active = false;
        (kind.EditorMarks, kind.IgnoreBounds) = ([kind.Way.Object, kind.Preview], [shadow, .. MarkParts.VisualsOf(kind.Way.Object)]);
        thing.Add(kind.Way.Object);
        thing.Add(kind.Preview);
        return kind;
    }
}
