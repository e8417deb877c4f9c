using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Gives the default gadget to players who don't have any gadgets.</summary>
public class Migration_Inventory_v2 : Migration<InventoryData>
{
    protected override void OnMigrate(JObject data, MigrationContext context)
    {
        foreach (JToken noGadgetId in data.SelectTokens("$.ShopGroups[*].SelectedProductIds[?(@ == 'gadget.None')]").ToList())
            noGadgetId.Remove();
    }
}
