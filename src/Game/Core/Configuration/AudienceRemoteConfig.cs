namespace Mirevale.Core.Configuration;

public class AudienceRemoteConfig : RemoteConfigBase
{
    public string AudienceEvent = "";
}
