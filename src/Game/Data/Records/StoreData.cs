using Mirevale.Economy.Store;

namespace Mirevale.Data.Records;

public class StoreData : SaveData
{
    public List<StoreSectionData> Sections = [];
}
