namespace Mirevale.Online.Connection;

public class InternetRemoteConfig : RemoteConfigBase
{
    public bool RequiresInternet;   // not used yet, because the game works offline
    public string? PingEndpoint;   // null to ping the server itself
}
