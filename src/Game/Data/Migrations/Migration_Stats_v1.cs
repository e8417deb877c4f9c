using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Stats_v1 : ImportMigration<StatsData>
{
    protected override void Import(JObject old, JObject data, MigrationContext context)
    {
        data.TakeTicks(nameof(StatsData.FirstSessionDate), (old["FirstEnterTime"] as JObject)?["_ticks"]);
        data.Take(nameof(StatsData.DailyIndex), JTokenType.Integer, old, "DailyIndex");
        data.Take(nameof(StatsData.Stats), JTokenType.Array, old, "_stats");
    }
}
