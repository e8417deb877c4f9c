using Mirevale.Equipment.Vehicles.Mounts;
using Mirevale.Hud.Weapons;

namespace Mirevale.Hud.Vehicles;

/// <summary>Base class for the controls of mounted guns, which players aim with the keys or the pointer. Holding both keys keeps the gun still.</summary>
public abstract class GunControlScreen<T> : VehicleControlScreen<T> where T : GunVehicle
{
    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    protected readonly PointerAim _pointerAim = new();

    /// <summary>Whether the gun is aimed at the pointer. Always true when aiming with the keys.</summary>
    protected bool IsAimed { get; private set; }

    public override void Tick()
    {
        (bool isLeftHeld, bool isRightHeld) = ReadTurn(LeftButton, RightButton, Vehicle.AimAngle);
        Vehicle.SetInput(Convert.ToInt32(isRightHeld) - Convert.ToInt32(isLeftHeld));
        _pointerAim.UpdateTarget(isTurnedByButton: isLeftHeld || isRightHeld);
        IsAimed = _pointerAim.Target is not { } target || Vehicle.AimAt(target);
    }

    protected override void OnShow() => _pointerAim.Begin(ShootButton);
}
