namespace Mirevale.DevTools.Ads;

/// <summary>The script for an ad's film, because physics alone is rarely funny.</summary>
public class AdThrow : DataAsset
{
    internal const string Folder = "Debug/Ads";

    public List<AdInstruction> Directions = [];   // in the order they start
}
