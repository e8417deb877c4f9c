namespace Mirevale.Services.Ads;

public class AdsBalanceRemoteConfig : RemoteConfigBase
{
    /// <summary>Real seconds between two interstitials.</summary>
    public float InterstitialCooldown;

    /// <summary>Seconds of active play before the first one.</summary>
    public float InterstitialCooldownFromInstall;
}
