namespace Mirevale.Economy.Store.Sections;

public class StoreSectionData_EarnCoins : StoreSectionData
{
    public override StoreSectionType SectionType => StoreSectionType.EarnCoins;
}
