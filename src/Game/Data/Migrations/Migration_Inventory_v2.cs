using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Gives players without a gadget the default gadget that new players start with.</summary>
public class Migration_Inventory_v2 : Migration<InventoryData>
{
    protected override void OnMigrate(JObject data, MigrationContext context)
    {
        foreach (JToken noGadgetId in data.SelectTokens("$.ShopGroups[*].SelectedProductIds[?(@ == 'gadget.None')]").ToList())
            noGadgetId.Remove();
    }
}
