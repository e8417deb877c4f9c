namespace Mirevale.Data.Look;

/// <summary>The look that all features share: colours, button styles, sprites and curves by name.</summary>
[NotBuilt]
public class MAssets : DataAsset
{
    public static void InitIfNeeded()
    {
    }

    /// <summary>White if there is none.</summary>
    public static Color GetColor(string key) => Color.White;
}
