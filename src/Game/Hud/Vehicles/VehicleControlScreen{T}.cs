using Mirevale.Equipment.Vehicles;

namespace Mirevale.Hud.Vehicles;

public abstract class VehicleControlScreen<T> : VehicleControlScreen where T : Vehicle
{
    public T Vehicle { get; private set; }
    public override Type VehicleType => typeof(T);

    public override void Setup(Vehicle vehicle) => Vehicle = (T)vehicle;
}
