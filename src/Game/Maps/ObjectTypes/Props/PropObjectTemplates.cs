using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Props;

/// <summary>Registers furniture, plants and other props.</summary>
static class PropObjectTemplates
{
    [AtStart]
    static void Register()
    {
        foreach (MapObjectType type in new[]
        {
            MapObjectType.Box, MapObjectType.TrashBox, MapObjectType.Chair, MapObjectType.Basketball, MapObjectType.Table, MapObjectType.TrashCan,
            MapObjectType.RoadBlock, MapObjectType.Dresser, MapObjectType.MilitaryBox, MapObjectType.CardboardBox, MapObjectType.ShoppingCart,
        })
            MapObjectTemplates.AddObstacle(type, static _ => new MO_Box { DisplaySortingOrder = true, DisplayHasCollision = true, DisplayColor = true });
        foreach (MapObjectType type in new[] { MapObjectType.Bush, MapObjectType.Snowman, MapObjectType.Tribune, MapObjectType.ChainlinkFence, MapObjectType.Glow, MapObjectType.MoneyPile_0 })
            MapObjectTemplates.AddObstacle(type, static _ => new MO_Simple { DisplaySortingOrder = true, DisplayHasCollision = true, DisplayColor = true });
    }
}
