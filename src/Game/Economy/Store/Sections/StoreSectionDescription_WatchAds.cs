namespace Mirevale.Economy.Store.Sections;

/// <summary>Gives a reward for a watched ad, again and again.</summary>
public class StoreSectionDescription_WatchAds : StoreSectionDescription
{
    public Reward? Reward;
    public int SecondsToReset;
    public string? AdPlacement;
}
