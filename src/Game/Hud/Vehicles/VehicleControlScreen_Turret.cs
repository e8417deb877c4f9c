using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>Aims, and fires for as long as the trigger is held.</summary>
public class VehicleControlScreen_Turret : VehicleControlScreen<TurretVehicle>
{
    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    public override void Tick()
    {
        Vehicle.SetInput(GetDirection(LeftButton, RightButton));
        if (ShootButton.IsPressed.Value)
            Vehicle.SetFireInput();
    }
}
