using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.Hud.Vehicles;

/// <summary>The controls for vehicles with gas and brake pedals.</summary>
public class VehicleControlScreen_Car : VehicleControlScreen<CarVehicle>
{
    public MButton BrakeButton;
    public MButton GasButton;

    /// <summary>Presses both pedals, which makes vehicles with a rotor rise. Hidden in all other vehicles.</summary>
    public MButton? RiseButton;
    public float PressedScale = 0.8f;   // height of a pressed pedal's icon, relative to normal

    public override void Init()
    {
        base.Init();
        RiseButton?.EnableRootGO(Vehicle.MainRb.Get<Rotor>() != null);
    }

    public override void Tick()
    {
        bool isGasPressed = UpdatePedal(GasButton, InputAction.Right), isBrakePressed = UpdatePedal(BrakeButton, InputAction.Left);
        bool arePedalsCombined = !isGasPressed && !isBrakePressed && (IsHeld(InputAction.Up) || RiseButton is { IsPressed.Value: true });   // pressing both pedals keeps cars driving and makes helicopters rise
        Vehicle.SetGas(isGasPressed || arePedalsCombined);
        Vehicle.SetBraking(isBrakePressed || arePedalsCombined);
    }

    public override void Dispose() => ReleasePedals();

    protected override void OnHide() => ReleasePedals();

    void ReleasePedals()
    {
        Vehicle.SetGas(false);
        Vehicle.SetBraking(false);
    }

    bool UpdatePedal(MButton pedal, InputAction key)
    {
        bool isPressed = IsHeld(pedal, key);
        pedal.Icon!.Object.Scale = new(1, isPressed ? PressedScale : 1);
        return isPressed;
    }
}
