using Mirevale.LevelObjects.Buildings;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds.Building;

/// <summary>What maps are built of.</summary>
static class BuildingKinds
{
    [AtStart]
    static void Begin()
    {
        MapKinds.Add(MapObjectType.Beam, static thing => new MO_Beam { Beam = thing.Get<Beam>()!, DisplaySortingOrder = true, DisplayHasCollision = true, DisplayColor = true });
    }
}
