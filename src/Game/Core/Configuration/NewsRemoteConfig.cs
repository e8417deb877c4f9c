namespace Mirevale.Core.Configuration;

public class NewsRemoteConfig : RemoteConfigBase
{
    public List<NewsItems>? Items;
}
