using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

/// <summary>Not used until <see cref="PlayerData"/> reaches version 2.</summary>
public class Migration_Player_v2 : Migration<PlayerData>
{
    protected override void OnMigrate(JObject data, MigrationContext context)
    {
        data["Username"] ??= "Guest";
        if (data["Items"] is not JArray)
            data["Items"] = new JArray(Item("Bow", 1), Item("Arrow", 5), Item("Sword", 1));
    }

    static JObject Item(string id, int amount) => new() { ["Id"] = id, ["Amount"] = amount };
}
