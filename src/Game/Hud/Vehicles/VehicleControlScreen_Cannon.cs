using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>The controls for aiming and firing a cannon.</summary>
public class VehicleControlScreen_Cannon : GunControlScreen<CannonVehicle>
{
    public override void Init()
    {
        base.Init();
        ShootButton.OnClickEvent += Vehicle.Fire;
    }

    public override void Tick()
    {
        base.Tick();
        if (_pointerAim.ConsumeClick(IsAimed))
            Vehicle.Fire();
    }
}
