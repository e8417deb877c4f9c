namespace Mirevale.Progression.Lootboxes;

public class BalanceRemoteConfig : RemoteConfigBase
{
    public int ADFreeLootboxesOnStart = 3;   // lootboxes a new player can open without watching an ad
    public int LootboxRewardMultiplier = 2;   // multiplies the currency won if the player watches an ad
    public bool ForcedInterstitialOnLootboxSkip = true;
    public float InterstitialOnLootboxSkipChance = 0.5f;
}
