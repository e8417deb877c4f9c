using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Whoever has no gadget equipped had none to choose from. His group is filled like a new player's.</summary>
public class Migration_Inventory_v2 : Migration<InventoryData>
{
    protected override void OnMigrate(JObject data, MigrationContext context)
    {
        foreach (JToken none in data.SelectTokens("$.ShopGroups[*].SelectedProductIds[?(@ == 'gadget.None')]").ToList())
            none.Remove();
    }
}
