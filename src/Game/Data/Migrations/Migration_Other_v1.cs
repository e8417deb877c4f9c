using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Other_v1 : ImportMigration<OtherData>
{
    protected override void Import(JObject old, JObject data, MigrationContext context)
    {
        data.Take(nameof(OtherData.ExistingLevelIds), JTokenType.Array, old, "ExistingLevelIds");
        data.Take(nameof(OtherData.AskedForReview), JTokenType.Boolean, old, "AskedForReview");
        data.TakeTicks(nameof(OtherData.LastCollectDailyTime), old["_lastCollectDailyTimeTicks"]);
        data.TakeTicks(nameof(OtherData.LastShowOrbelleGiftTime), old["_lastShowOrbelleGiftTimeTicks"]);
    }
}
