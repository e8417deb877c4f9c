using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>Aims and fires.</summary>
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
        if (_pointer.ConsumeClick(IsAimed))
            Vehicle.Fire();
    }
}
