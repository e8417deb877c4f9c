using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>The controls for a turret, which keeps firing while the fire button is held.</summary>
public class VehicleControlScreen_Turret : GunControlScreen<TurretVehicle>
{
    public override void Tick()
    {
        base.Tick();
        if (_pointerAim.ShouldFire(IsAimed) || ShootButton.IsPressed.Value)
            Vehicle.SetFireInput();
    }
}
