namespace Mirevale.Data.Records;

public class LootboxData
{
    public int SlotId;
    public string? LootboxId;
    public DateTime UnlockTime;

    /// <summary>Decides what a part of the price for opening it early is.</summary>
    public int RandomSeed;
}
