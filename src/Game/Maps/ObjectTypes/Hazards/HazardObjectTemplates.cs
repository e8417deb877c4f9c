using Mirevale.LevelObjects.Breaking;
using Mirevale.LevelObjects.Explosives;
using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.HandHolds;
using Mirevale.LevelObjects.Props.Objects;
using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Hazards;

/// <summary>Registers obstacles, hazards, and handholds for figures.</summary>
static class HazardObjectTemplates
{
    [AtStart]
    static void Register()
    {
        foreach (MapObjectType type in new[] { MapObjectType.ExplosiveBarrel, MapObjectType.RadioactiveBarrel, MapObjectType.FuelTank })
            MapObjectTemplates.AddObstacle(type, static root => new MO_Explosive { Explosive = root.Get<Explosive>()!, DisplaySortingOrder = true, DisplayHasCollision = true });
        foreach (MapObjectType type in new[] { MapObjectType.FireworkBox, MapObjectType.ClaymoreMine })
            MapObjectTemplates.AddObstacle(type, static root => new MO_Explosive { Explosive = root.Get<Explosive>()!, DisplaySortingOrder = true });
        foreach (MapObjectType type in new[] { MapObjectType.Cannon, MapObjectType.Turret, MapObjectType.CircularSaw, MapObjectType.Fire })
            MapObjectTemplates.AddObstacle(type, static _ => new MO_Simple { DisplaySortingOrder = true });
        MapObjectTemplates.AddObstacle(MapObjectType.ElectricPole, static _ => new MO_ElectricPole { DisplaySortingOrder = true });
        MapObjectTemplates.Add(MapObjectType.Glass, CreateGlass, static frame => new MO_Glass { Glass = frame.GetInChildren<NewGlass>()!, DisplaySortingOrder = true, DisplayColor = true });
        MapObjectTemplates.Add(MapObjectType.GrabHandle, static _ => new MO_Simple { DisplaySortingOrder = true });
        MapObjectTemplates.Add(MapObjectType.PullUpBar, static root => new MO_PullUpBar { Bar = root.Get<PullUpBar>()! });
        MapObjectTemplates.Add(MapObjectType.GrabRod, static root => new MO_GrabRod { Grab = root.Get<Grab>()!, RodRoot = root.FindChild("rod")! });
        MapObjectTemplates.Add(MapObjectType.Water, static root => SetUpWater(root.Get<Water>()!));
    }

    static SceneObject CreateGlass() => new("Glass") { new Obstacle(), Assets.Get<Template>("Prefabs/LevelObjects/Glass")!.Build() };

    static MO_Fluid SetUpWater(Water water) => new() { Fluid = water, StartColor = water.Tint, DisplaySortingOrder = true, DisplayColor = true };
}
