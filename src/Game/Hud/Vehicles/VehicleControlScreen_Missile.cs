using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>Nobody steers a missile.</summary>
public class VehicleControlScreen_Missile : VehicleControlScreen<MissileVehicle>
{
    public MButton DismountButton;

    public override void Init()
    {
        base.Init();
        DismountButton.OnClickEvent += Vehicle.Dismount;
    }
}
