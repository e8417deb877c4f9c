using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Lets players without a gadget start with the default one, as new players do.</summary>
public class Migration_Inventory_v2 : Migration<InventoryData>
{
    protected override void OnMigrate(JObject data, MigrationContext context)
    {
        foreach (JToken none in data.SelectTokens("$.ShopGroups[*].SelectedProductIds[?(@ == 'gadget.None')]").ToList())
            none.Remove();
    }
}
