using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Deselects the former product "no gadget", so players who had chosen it get the default gadget.</summary>
public class Migration_Inventory_v2 : Migration<InventoryData>
{
    protected override void OnMigrate(JObject data, MigrationContext context)
    {
        foreach (JToken noGadgetId in data.SelectTokens("$.ShopGroups[*].SelectedProductIds[?(@ == 'gadget.None')]").ToList())
            noGadgetId.Remove();
    }
}
