namespace Mirevale.Services.Ads;

/// <summary>Identifies where an ad is shown, for ad networks and analytics.</summary>
public static class AdPlacement
{
    public const string Default = "default";
    public const string DailyCoins = "DailyCoins";
    public const string ProductForAds = "default";
    public const string GetCoins = "default";
    public const string OpenLootbox = "default";
    public const string CampaignUnlock = "default";
    public const string Daily = "default";
    public const string OrbelleGift = "default";
    public const string CampaignRespawn = "default";
    public const string Respawn = "default";
    public const string LootboxMultiply = "default";
    public const string RegenerateMissions = "default";
}
