namespace Mirevale.Services.Ads;

public class AdsBalanceRemoteConfig : RemoteConfigBase
{
    public float InterstitialCooldown;   // seconds (real time) between ads
    public float InterstitialCooldownFromInstall;   // seconds of active playtime before the first ad
}
