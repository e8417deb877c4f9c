namespace Mirevale.Economy.Store.Sections;

public class StoreSectionDescription_WatchAds : StoreSectionDescription
{
    public Reward? Reward;
    public int SecondsToReset;
    public string? AdPlacement;
}
