namespace Mirevale.Economy.Rewards;

public class ClaimRewardArgs
{
    /// <summary>From where currencies fly to their counters.</summary>
    public Vector2 ScreenPosition;

    /// <summary>A lootbox needn't be waited for.</summary>
    public bool InstantUnlock;

    /// <summary>A lootbox takes no slot, as if all were full.</summary>
    public bool LootboxOpenNow;

    /// <summary>A lootbox without a slot isn't opened before the caller says so: several things may still be flying.</summary>
    public bool LootboxWaits;
}
