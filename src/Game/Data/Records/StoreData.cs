using System.Runtime.Serialization;
using Mirevale.Economy.Store;

namespace Mirevale.Data.Records;

public class StoreData : SaveData
{
    public List<StoreSectionData> Sections = [];

    [OnDeserialized]
    void DropUnreadable(StreamingContext context) => Sections.RemoveAll(section => section == null);
}
