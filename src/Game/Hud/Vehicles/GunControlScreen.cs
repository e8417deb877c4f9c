using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Hud.Weapons;

namespace Mirevale.Hud.Vehicles;

/// <summary>Aims a barrel, by keys or by the pointer. Both keys together leave it where it is.</summary>
public abstract class GunControlScreen<T> : VehicleControlScreen<T> where T : GunVehicle
{
    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    protected readonly PointerAim _pointer = new();

    /// <summary>The barrel has come to where the pointer aims, if it does.</summary>
    protected bool IsAimed { get; private set; }

    public override void Tick()
    {
        bool left = IsHeld(LeftButton, InputAction.Left), right = IsHeld(RightButton, InputAction.Right);
        Vehicle.SetInput(Convert.ToInt32(right) - Convert.ToInt32(left));
        _pointer.Follow(isTurnedByButton: left || right);
        IsAimed = _pointer.Target is not { } target || Vehicle.AimAt(target);
    }

    protected override void OnShow() => _pointer.Begin(ShootButton);
}
