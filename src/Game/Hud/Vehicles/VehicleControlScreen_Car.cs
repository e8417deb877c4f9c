using Mirevale.Equipment.Vehicles.Cars;

namespace Mirevale.Hud.Vehicles;

/// <summary>Two pedals, and the way off.</summary>
public class VehicleControlScreen_Car : VehicleControlScreen<CarVehicle>
{
    public MButton BrakeButton;
    public MButton GasButton;

    /// <summary>Both pedals at once, seen in what flies.</summary>
    public MButton? RiseButton;

    /// <summary>Pedals give way under the foot.</summary>
    public float PressedScale = 0.8f;

    public override void Init()
    {
        base.Init();
        RiseButton?.EnableRootGO(Vehicle.MainRb.Get<Rotor>() != null);
    }

    public override void Tick()
    {
        bool gas = Press(GasButton, InputAction.Right), brake = Press(BrakeButton, InputAction.Left);
        bool both = !gas && !brake && (IsHeld(InputAction.Up) || RiseButton is { IsPressed.Value: true });   // cars drive on, and a helicopter rises
        Vehicle.SetGas(gas || both);
        Vehicle.SetBraking(brake || both);
    }

    public override void Dispose() => Release();

    protected override void OnHide() => Release();

    void Release()
    {
        Vehicle.SetGas(false);
        Vehicle.SetBraking(false);
    }

    bool Press(MButton pedal, InputAction key)
    {
        bool isPressed = IsHeld(pedal, key);
        pedal.Icon!.Object.Scale = new(1, isPressed ? PressedScale : 1);
        return isPressed;
    }
}
