namespace Mirevale.Online.Connection;

public class InternetRemoteConfig : RemoteConfigBase
{
    /// <summary>Nothing asks for it yet: one can play without a connection.</summary>
    public bool RequiresInternet;

    /// <summary>Whoever gets an answer from there is connected.</summary>
    public string? PingEndpoint;
}
