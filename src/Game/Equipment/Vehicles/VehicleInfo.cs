using Mirevale.Economy.Products;

namespace Mirevale.Equipment.Vehicles;

public class VehicleInfo : ProductInfo
{
    public VehicleType Type;

    public override string ProductId => $"vehicle.{Type}";

    public override string ProductNameLKey => $"vehicle.name.{Type}";
}
