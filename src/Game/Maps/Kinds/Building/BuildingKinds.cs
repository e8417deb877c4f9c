using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds.Building;

/// <summary>What maps are built of.</summary>
static class BuildingKinds
{
    [AtStart]
    static void Begin()
    {
        foreach (MapObjectType kind in new[] { MapObjectType.Ground_0, MapObjectType.BrickWall, MapObjectType.Block, MapObjectType.Concrete })
            MapKinds.Add(kind, static thing => Solid(new MO_Block { IgnoreBounds = thing.Get<Block>()!.Trim }));
        foreach (MapObjectType kind in new[] { MapObjectType.Triangle_0, MapObjectType.Triangle_1, MapObjectType.Circle_0, MapObjectType.Ice_0 })
            MapKinds.Add(kind, static thing => Solid(new MO_Mesh { Block = thing.Get<Block>()!, IgnoreBounds = thing.Get<Block>()!.Trim }));
        MapKinds.Add(MapObjectType.Beam, static thing => Solid(new MO_Beam { Beam = thing.Get<Beam>()! }));
        foreach (MapObjectType kind in new[] { MapObjectType.Pipe, MapObjectType.PipeCorner, MapObjectType.Grid, MapObjectType.Truss, MapObjectType.ContainerFront, MapObjectType.ContainerSide })
            MapKinds.Add(kind, static _ => Solid(new MO_Simple()));
        MapKinds.Add(MapObjectType.Door, static _ => new MO_Simple { DisplaySortingOrder = true, DisplayHasCollision = true });
        MapKinds.Add(MapObjectType.Text, static thing => new MO_Text { Label = thing.Get<TextVisual>()!, DisplaySortingOrder = true, DisplayColor = true });
    }

    static MapObject Solid(MapObject part)
    {
        part.DisplaySortingOrder = part.DisplayHasCollision = part.DisplayColor = true;
        return part;
    }
}
