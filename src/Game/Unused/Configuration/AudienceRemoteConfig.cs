namespace Mirevale.Unused.Configuration;

public class AudienceRemoteConfig : RemoteConfigBase
{
    public string AudienceEvent = "";
}
