namespace Mirevale.Core.Configuration;

public class CountryRemoteConfig : RemoteConfigBase
{
    public string? Country;
}
