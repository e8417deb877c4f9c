namespace Mirevale.Unused.Configuration;

public class NewsRemoteConfig : RemoteConfigBase
{
    public List<NewsItems>? Items;
}
