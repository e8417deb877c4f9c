using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Stats_v1 : ImportMigration<StatsData>
{
    protected override void Import(JObject oldData, JObject data, MigrationContext context)
    {
        data.TakeTicks(nameof(StatsData.FirstSessionDate), (oldData["FirstEnterTime"] as JObject)?["_ticks"]);
        data.Take(nameof(StatsData.DailyIndex), JTokenType.Integer, oldData, "DailyIndex");
        data.Take(nameof(StatsData.Stats), JTokenType.Array, oldData, "_stats");
    }
}
