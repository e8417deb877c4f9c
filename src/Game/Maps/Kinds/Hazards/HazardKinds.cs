using Mirevale.LevelObjects.Breaking;
using Mirevale.LevelObjects.Explosives;
using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.HandHolds;
using Mirevale.LevelObjects.Props.Things;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.Kinds.Hazards;

/// <summary>What gets in the player's way, and what he can hold on to.</summary>
static class HazardKinds
{
    [AtStart]
    static void Begin()
    {
        foreach (MapObjectType kind in new[] { MapObjectType.ExplosiveBarrel, MapObjectType.RadioactiveBarrel, MapObjectType.FuelTank })
            MapKinds.AddObstacle(kind, static thing => new MO_Explosive { Explosive = thing.Get<Explosive>()!, DisplaySortingOrder = true, DisplayHasCollision = true });
        foreach (MapObjectType kind in new[] { MapObjectType.FireworkBox, MapObjectType.ClaymoreMine })
            MapKinds.AddObstacle(kind, static thing => new MO_Explosive { Explosive = thing.Get<Explosive>()!, DisplaySortingOrder = true });
        foreach (MapObjectType kind in new[] { MapObjectType.Cannon, MapObjectType.Turret, MapObjectType.CircularSaw, MapObjectType.Fire })
            MapKinds.AddObstacle(kind, static _ => new MO_Simple { DisplaySortingOrder = true });
        MapKinds.AddObstacle(MapObjectType.ElectricPole, static _ => new MO_ElectricPole { DisplaySortingOrder = true });
        MapKinds.Add(MapObjectType.Glass, Glass, static frame => new MO_Glass { Glass = frame.GetInChildren<NewGlass>()!, DisplaySortingOrder = true, DisplayColor = true });
        MapKinds.Add(MapObjectType.GrabHandle, static _ => new MO_Simple { DisplaySortingOrder = true });
        MapKinds.Add(MapObjectType.PullUpBar, static thing => new MO_PullUpBar { Bar = thing.Get<PullUpBar>()! });
        MapKinds.Add(MapObjectType.GrabRod, static thing => new MO_GrabRod { Grab = thing.Get<Grab>()!, RodRoot = thing.FindChild("rod")! });
        MapKinds.Add(MapObjectType.Water, static thing => Water(thing.Get<Water>()!));
    }

    static SceneObject Glass() => new("Glass") { new Obstacle(), Assets.Get<Template>("Prefabs/LevelObjects/Glass")!.Build() };

    static MO_Fluid Water(Water water) => new() { Fluid = water, StartColor = water.Tint, DisplaySortingOrder = true, DisplayColor = true };
}
