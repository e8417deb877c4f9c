namespace Mirevale.Equipment.Vehicles;

/// <summary>Sets up what all vehicle templates have in common.</summary>
static class VehicleSetup
{
    public const string PrefabFolder = "Prefabs/Vehicles/";
    const string PoseFolder = "Vehicles/Poses";

    /// <summary>Sets the vehicle's info, poses and controls. Skips poses whose files can't be read.</summary>
    public static void Configure(Vehicle vehicle, string type, string screen)
    {
        vehicle.Setup(Assets.Get<VehicleInfo>("Content/VehicleInfos/" + type)!);
        vehicle.Poses = [.. Assets.Paths<VehiclePose>(PoseFolder).Where(path => path.StartsWith($"{PoseFolder}/{type}_")).Select(Assets.Get<VehiclePose>).OfType<VehiclePose>()];
        vehicle.ControlScreenTemplate = Assets.Get<Template>("Prefabs/UI/InGame/Vehicles/" + screen);
        vehicle.IgnoreCollisionOnMount = true;
    }
}
