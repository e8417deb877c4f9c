using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Other_v1 : ImportMigration<OtherData>
{
    protected override void Import(JObject oldData, JObject data, MigrationContext context)
    {
        data.Take(nameof(OtherData.ExistingLevelIds), JTokenType.Array, oldData, "ExistingLevelIds");
        data.Take(nameof(OtherData.AskedForReview), JTokenType.Boolean, oldData, "AskedForReview");
        data.TakeTicks(nameof(OtherData.LastCollectDailyTime), oldData["_lastCollectDailyTimeTicks"]);
        data.TakeTicks(nameof(OtherData.LastShowOrbelleGiftTime), oldData["_lastShowOrbelleGiftTimeTicks"]);
    }
}
