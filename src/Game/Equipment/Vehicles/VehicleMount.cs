namespace Mirevale.Equipment.Vehicles;

/// <summary>Seats a figure on this vehicle when the level is ready, and again after every restart.</summary>
public class VehicleMount : Component
{
    public SController? Stickman;
    public VehicleInfo? Info;

    public void Init(Vehicle vehicle)
    {
        if (Stickman is not { condition: SCondition.alive } || !Stickman.Exists())
            return;
        if (Info != null)
            vehicle.Setup(Info);
        vehicle.MountStick(Stickman, pose: null);
    }
}
