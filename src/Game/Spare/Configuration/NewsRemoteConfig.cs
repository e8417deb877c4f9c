namespace Mirevale.Spare.Configuration;

public class NewsRemoteConfig : RemoteConfigBase
{
    public List<NewsItems>? Items;
}
