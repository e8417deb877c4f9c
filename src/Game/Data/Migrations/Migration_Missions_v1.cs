using Mirevale.Data.Records;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Missions_v1 : ImportMigration<MissionsData>
{
    protected override void Import(JObject oldData, JObject data, MigrationContext context)
    {
        data.Take(nameof(MissionsData.Missions), JTokenType.Array, oldData, "Missions");
        data.Take(nameof(MissionsData.CanRegenerate), JTokenType.Boolean, oldData, "CanRegenerateMissions");
        data.Take(nameof(MissionsData.HasClaimedSpecialReward), JTokenType.Boolean, oldData, "HasClaimedSpecialReward");
        data.Take(nameof(MissionsData.LastGeneratedTime), JTokenType.String, oldData, "LastMissionsGenerated");
        data.Take(nameof(MissionsData.SpecialReward), JTokenType.Object, oldData, "MissionsSpecialReward");
        if (data[nameof(MissionsData.SpecialReward)] is JObject reward && $"{reward[nameof(Reward.RewardType)]}" == nameof(RewardType.Lootbox))
            reward[nameof(RewardLootbox.LootboxId)] = "Rare";
    }
}
