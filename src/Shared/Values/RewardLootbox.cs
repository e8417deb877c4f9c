namespace Tolvar.Shared;

public class RewardLootbox() : Reward(RewardType.Lootbox)
{
    public string? LootboxId;
    public string? Description;
    public bool InstantUnlock;

    public override string ToString() => $"[Reward/Lootbox] Type:{LootboxId}";
}
