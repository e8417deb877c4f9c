using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Building;

/// <summary>Registers the ground, walls and other building blocks.</summary>
static class BuildingObjectTemplates
{
    [AtStart]
    static void Register()
    {
        foreach (MapObjectType type in new[] { MapObjectType.Ground_0, MapObjectType.BrickWall, MapObjectType.Block, MapObjectType.Concrete })
            MapObjectTemplates.Add(type, static root => AddSolidProperties(new MO_Block { IgnoreBounds = root.Get<Block>()!.TrimVisuals }));
        foreach (MapObjectType type in new[] { MapObjectType.Triangle_0, MapObjectType.Triangle_1, MapObjectType.Circle_0, MapObjectType.Ice_0 })
            MapObjectTemplates.Add(type, static root => AddSolidProperties(new MO_Mesh { Block = root.Get<Block>()!, IgnoreBounds = root.Get<Block>()!.TrimVisuals }));
        MapObjectTemplates.Add(MapObjectType.Beam, static root => AddSolidProperties(new MO_Beam { Beam = root.Get<Beam>()! }));
        foreach (MapObjectType type in new[] { MapObjectType.Pipe, MapObjectType.PipeCorner, MapObjectType.Grid, MapObjectType.Truss, MapObjectType.ContainerFront, MapObjectType.ContainerSide })
            MapObjectTemplates.Add(type, static _ => AddSolidProperties(new MO_Simple()));
        MapObjectTemplates.Add(MapObjectType.Door, static _ => new MO_Simple { DisplaySortingOrder = true, DisplayHasCollision = true });
        MapObjectTemplates.Add(MapObjectType.Text, static root => new MO_Text { Label = root.Get<TextVisual>()!, DisplaySortingOrder = true, DisplayColor = true });
    }

    static MapObject AddSolidProperties(MapObject mapObject)
    {
        mapObject.DisplaySortingOrder = mapObject.DisplayHasCollision = mapObject.DisplayColor = true;
        return mapObject;
    }
}
