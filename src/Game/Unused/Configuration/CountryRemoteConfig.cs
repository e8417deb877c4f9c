namespace Mirevale.Unused.Configuration;

public class CountryRemoteConfig : RemoteConfigBase
{
    public string? Country;
}
