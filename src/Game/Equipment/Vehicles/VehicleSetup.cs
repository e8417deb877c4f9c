namespace Mirevale.Equipment.Vehicles;

/// <summary>What the templates of all vehicles have in common.</summary>
static class VehicleSetup
{
    public const string PrefabFolder = "Prefabs/Vehicles/";
    const string PoseFolder = "Vehicles/Poses";

    /// <summary>What it is, how one sits on it, and what its rider holds in his hands. Poses whose files are broken are left out.</summary>
    public static void Configure(Vehicle vehicle, string type, string screen)
    {
        vehicle.Setup(Assets.Get<VehicleInfo>("Content/VehicleInfos/" + type)!);
        vehicle.Poses = [.. Assets.Paths<VehiclePose>(PoseFolder).Where(path => path.StartsWith($"{PoseFolder}/{type}_")).Select(Assets.Get<VehiclePose>).OfType<VehiclePose>()];
        vehicle.ControlScreenTemplate = Assets.Get<Template>("Prefabs/UI/InGame/Vehicles/" + screen);
        vehicle.IgnoreCollisionOnMount = true;
    }
}
