namespace Mirevale.Online.Reach;

public class InternetRemoteConfig : RemoteConfigBase
{
    /// <summary>Nobody plays while the connection is down.</summary>
    public bool RequiresInternet;

    /// <summary>Whoever gets an answer from there is connected.</summary>
    public string? PingEndpoint;
}
