namespace Mirevale.Services.Ads;

public static class AdType
{
    public const string Rewarded = "Rewarded";
    public const string Interstitial = "Interstitial";
    public const string Banner = "Banner";
}
