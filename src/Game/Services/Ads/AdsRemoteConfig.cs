namespace Mirevale.Services.Ads;

public class AdsRemoteConfig : RemoteConfigBase
{
    /// <summary>Whether anything is offered for an ad.</summary>
    public bool Enabled;

    /// <summary>That an ad takes. With 0 whoever asks gets his reward at once.</summary>
    public float Seconds;
}
