namespace Mirevale.Economy.News;

public class NewsRemoteConfig : RemoteConfigBase
{
    public List<NewsItems>? Items;
}
