namespace Mirevale.Spare.Configuration;

public class CountryRemoteConfig : RemoteConfigBase
{
    public string? Country;
}
