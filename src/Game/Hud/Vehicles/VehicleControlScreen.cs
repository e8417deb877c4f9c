using Mirevale.Equipment.Vehicles;

namespace Mirevale.Hud.Vehicles;

/// <summary>The controls for a vehicle. They replace the ragdoll's controls while the player is riding.</summary>
public abstract class VehicleControlScreen : ControlScreen
{
    /// <summary>The type of vehicle these controls are for.</summary>
    public abstract Type VehicleType { get; }

    public abstract void Setup(Vehicle vehicle);
}
