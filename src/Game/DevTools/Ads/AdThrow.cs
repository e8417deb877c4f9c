namespace Mirevale.DevTools.Ads;

/// <summary>The script for an ad's film, which tells the figure and the set what to do.</summary>
public class AdThrow : DataAsset
{
    internal const string Folder = "Debug/Ads";

    public List<AdInstruction> Directions = [];   // in the order they start
}
