namespace Mirevale.Economy.Rewards;

public class SO_RewardLootbox : SO_Reward
{
    public string LootboxId;
    public string? Description;

    public override RewardType RewardType => RewardType.Lootbox;

    public override Reward GetReward() => new RewardLootbox { LootboxId = LootboxId, Description = Description };
}
