using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>Aims and fires.</summary>
public class VehicleControlScreen_Cannon : VehicleControlScreen<CannonVehicle>
{
    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    public override void Init()
    {
        base.Init();
        ShootButton.OnClickEvent += Vehicle.Fire;
    }

    public override void Tick() => Vehicle.SetInput(GetDirection(LeftButton, RightButton));
}
