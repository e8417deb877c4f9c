using Mirevale.Data.Records;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Equipment.Vehicles;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Inventory_v1 : ImportMigration<InventoryData>
{
    protected override void Import(JObject oldData, JObject data, MigrationContext context)
    {
        if (oldData.TakeObjects("_currenciesList") is { } currencies)
            data[nameof(InventoryData.Currencies)] = new JArray(currencies.Select(ImportCurrency));
        if (oldData.TakeObjects("_products") is { } products)
            data[nameof(InventoryData.Products)] = new JArray(products.Where(product => ReplaceNumberWithName<ShopProductState>(product, "State") && ReplaceNumberWithName<ProductVariantType>(product, "Variant")));
        data.Take(nameof(InventoryData.ShopGroups), JTokenType.Array, oldData, "_shopGroups");
        if (oldData.TakeObjects("_vehicles") is { } vehicles)
            data[nameof(InventoryData.VehiclePrefs)] = new JArray(vehicles.Where(TryImportVehicle));
        data.Take(nameof(InventoryData.ClaimedRewardIds), JTokenType.Array, oldData, "ClaimedRewardIds");
        data.Take(nameof(InventoryData.AdFreeLootboxes), JTokenType.Integer, oldData, "adFreeLootboxes");
        data.Take(nameof(InventoryData.CustomSkins), JTokenType.Array, oldData, "CustomSkins");
    }

    JObject ImportCurrency(JObject currency)
    {
        if (currency.IsNumber("Type") && !currency.ReplaceNumberWithName<CurrencyType>("Type"))
            Log.Error($"Unknown currency type with Int value of '{currency["Type"]}'");
        return currency;
    }

    static bool TryImportVehicle(JObject vehicle)
    {
        vehicle["Type"] ??= (int)VehicleType.Any;
        return vehicle.ReplaceNumberWithName<VehicleType>("Type");
    }

    bool ReplaceNumberWithName<T>(JObject product, string key) where T : struct, Enum
    {
        if (product.ReplaceNumberWithName<T>(key))
            return true;
        if (product.IsNumber(key))
            Log.Error($"Unknown {typeof(T).Name} type with Int value of '{product[key]}'");
        return false;
    }
}
