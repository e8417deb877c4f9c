namespace Mirevale.Data.Records;

public class LootboxData
{
    public int SlotId;
    public string? LootboxId;
    public DateTime UnlockTime;
    public int RandomSeed;   // for the random part of the price to unlock it early
}
