namespace Mirevale.Economy.Store.Sections;

public class StoreSectionDescription_EarnCoins : StoreSectionDescription;
