using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Hud.Weapons;

namespace Mirevale.Hud.Vehicles;

/// <summary>Aims a barrel, by keys or by the pointer. Both keys together leave it where it is.</summary>
public abstract class GunControlScreen<T> : VehicleControlScreen<T> where T : GunVehicle
{
    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    readonly PointerAim _pointer = new();

    public override void Tick()
    {
        bool left = IsHeld(LeftButton, InputAction.Left), right = IsHeld(RightButton, InputAction.Right);
        Vehicle.SetInput(Convert.ToInt32(right) - Convert.ToInt32(left));
        _pointer.Follow(isTurnedByButton: left || right);
        if (_pointer.Target is { } target)
            Vehicle.AimAt(target);
    }

    protected override void OnShow() => _pointer.Begin();
}
