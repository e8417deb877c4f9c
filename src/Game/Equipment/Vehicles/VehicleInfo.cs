using Mirevale.Data.AssetRefs;
using Mirevale.Economy.Products;

namespace Mirevale.Equipment.Vehicles;

public class VehicleInfo : ProductInfo
{
    public VehicleType Type;
    public AssetRef<Template> Template = new();

    public override string ProductId => $"vehicle.{Type}";

    public override string ProductNameLKey => $"vehicle.name.{Type}";
}
