namespace Mirevale.Progression.Lootboxes;

public class BalanceRemoteConfig : RemoteConfigBase
{
    /// <summary>How many lootboxes a new player opens without watching an ad.</summary>
    public int ADFreeLootboxesOnStart = 3;

    /// <summary>What an ad makes of a lootbox's currency.</summary>
    public int LootboxRewardMultiplier = 2;

    public bool ForcedInterstitialOnLootboxSkip = true;
    public float InterstitialOnLootboxSkipChance = 0.5f;
}
