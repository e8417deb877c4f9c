using Mirevale.Economy.Store;

namespace Mirevale.Core.Configuration;

public class StoreRemoteConfig : RemoteConfigBase
{
    public List<StoreSectionDescription> Sections = [];
}
