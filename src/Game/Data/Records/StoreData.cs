using Mirevale.Economy.Store.Sections;

namespace Mirevale.Data.Records;

public class StoreData : SaveData
{
    public List<StoreSectionData> Sections = [];
}
