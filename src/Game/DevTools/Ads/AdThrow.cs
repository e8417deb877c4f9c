namespace Mirevale.DevTools.Ads;

/// <summary>What happens in a film, told beforehand: physics alone is seldom funny.</summary>
public class AdThrow : DataAsset
{
    internal const string Folder = "Debug/Ads";

    /// <summary>In the order of their beginnings.</summary>
    public List<AdDirection> Directions = [];
}
