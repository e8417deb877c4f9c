namespace Mirevale.Economy.Rewards;

public class ClaimRewardArgs
{
    /// <summary>The position on the screen from which the money flies to its counter, in pixels.</summary>
    public Vector2 ScreenPosition;

    /// <summary>Whether lootboxes can be opened without waiting.</summary>
    public bool InstantUnlock;

    /// <summary>Whether to open a lootbox immediately instead of putting it into a slot.</summary>
    public bool LootboxOpenNow;

    /// <summary>Whether to keep a lootbox closed if there's no free slot for it. The caller opens it later, e.g. after the other rewards' animations.</summary>
    public bool LootboxOpenLater;
}
