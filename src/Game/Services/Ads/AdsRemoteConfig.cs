namespace Mirevale.Services.Ads;

public class AdsRemoteConfig : RemoteConfigBase
{
    public bool Enabled;   // whether to offer the player anything for watching ads
    public float Seconds;   // the length of an ad; if 0, players get the reward immediately
}
