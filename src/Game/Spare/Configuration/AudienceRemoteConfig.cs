namespace Mirevale.Spare.Configuration;

public class AudienceRemoteConfig : RemoteConfigBase
{
    public string AudienceEvent = "";
}
