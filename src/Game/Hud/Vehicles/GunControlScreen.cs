using Mirevale.Equipment.Vehicles.Mounts;

namespace Mirevale.Hud.Vehicles;

/// <summary>Aims a barrel. Both keys together leave it where it is.</summary>
public abstract class GunControlScreen<T> : VehicleControlScreen<T> where T : GunVehicle
{
    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    public override void Tick() => Vehicle.SetInput(Convert.ToInt32(IsHeld(RightButton, InputAction.Right)) - Convert.ToInt32(IsHeld(LeftButton, InputAction.Left)));
}
