namespace Mirevale.Workshop;

public class MapBrowserPresetInfo : DataAsset
{
    public MapRankingType Type;
    public Sprite Icon;
    public bool Enabled = true;
    /// <summary>Tells of a click also while it is selected.</summary>
    public bool ForceNotify;

    public string LKey => $"MapBrowserPreset.{Type}";
}
