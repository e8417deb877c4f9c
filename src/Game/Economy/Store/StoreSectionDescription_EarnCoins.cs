namespace Mirevale.Economy.Store;

public class StoreSectionDescription_EarnCoins : StoreSectionDescription;
