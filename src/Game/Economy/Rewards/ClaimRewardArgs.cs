namespace Mirevale.Economy.Rewards;

public class ClaimRewardArgs
{
    /// <summary>Where the money starts flying to its counter.</summary>
    public Vector2 ScreenPosition;

    /// <summary>Whether lootboxes can be opened without waiting.</summary>
    public bool InstantUnlock;

    /// <summary>Whether to open a lootbox immediately instead of putting it into a slot.</summary>
    public bool LootboxOpenNow;

    /// <summary>If no slot is free, keeps the lootbox closed until the caller opens it, e.g. after the other rewards' animations.</summary>
    public bool LootboxOpenLater;
}
