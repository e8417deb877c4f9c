using Mirevale.Equipment.Vehicles;

namespace Mirevale.Hud.Vehicles;

/// <summary>The controls of a vehicle, above those of the free figure while the player rides.</summary>
public abstract class VehicleControlScreen : ControlScreen
{
    /// <summary>The class that it can steer.</summary>
    public abstract Type VehicleType { get; }

    public abstract void Setup(Vehicle vehicle);
}
