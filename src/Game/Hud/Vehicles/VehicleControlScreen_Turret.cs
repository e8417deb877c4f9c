using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Hud.Weapons;

namespace Mirevale.Hud.Vehicles;

/// <summary>Aims, and fires for as long as the trigger is held.</summary>
public class VehicleControlScreen_Turret : GunControlScreen<TurretVehicle>
{
    public override void Tick()
    {
        base.Tick();
        if (ShootButton.IsPressed.Value || PointerAim.IsHeld)
            Vehicle.SetFireInput();
    }
}
