using Mirevale.Equipment.Vehicles;

namespace Mirevale.Hud.Vehicles;

public abstract class VehicleControlScreen<T> : VehicleControlScreen where T : Vehicle
{
    /// <summary>The button for getting off, or null if the player has to stay on the vehicle.</summary>
    public MButton? DismountButton;

    public T Vehicle { get; private set; }
    public override Type VehicleType => typeof(T);

    public override void Setup(Vehicle vehicle) => Vehicle = (T)vehicle;

    public override void Init()
    {
        base.Init();
        DismountButton?.OnClickEvent += Vehicle.Dismount;
    }
}
