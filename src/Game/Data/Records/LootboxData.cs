namespace Mirevale.Data.Records;

public class LootboxData
{
    public int SlotId;
    public string? LootboxId;
    public DateTime UnlockTime;

    /// <summary>Decides what is in it.</summary>
    public int RandomSeed;
}
