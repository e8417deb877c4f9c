namespace Mirevale.Economy.Store;

public class StoreSectionData_EarnCoins : StoreSectionData
{
    public override StoreSectionType SectionType => StoreSectionType.EarnCoins;
}
