using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>Aims, and fires for as long as the trigger is held.</summary>
public class VehicleControlScreen_Turret : GunControlScreen<TurretVehicle>
{
    public override void Tick()
    {
        base.Tick();
        if (_pointer.ShouldFire(IsAimed) || ShootButton.IsPressed.Value)
            Vehicle.SetFireInput();
    }
}
