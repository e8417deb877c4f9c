namespace Mirevale.Data.Records;

public class LootboxData
{
    public int SlotId;
    public string? LootboxId;
    public DateTime UnlockTime;
    public int RandomSeed;   // determines the random part of the price for unlocking the lootbox early
}
