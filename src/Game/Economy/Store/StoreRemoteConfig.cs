using Mirevale.Economy.Store.Sections;

namespace Mirevale.Economy.Store;

public class StoreRemoteConfig : RemoteConfigBase
{
    public List<StoreSectionDescription> Sections = [];
}
