namespace Mirevale.Workshop;

public class MapBrowserPresetInfo : TabInfo
{
    public MapRankingType Type;

    /// <summary>Tells of a click also while it is selected.</summary>
    public bool ForceNotify;

    public MapBrowserPresetInfo() => Enabled = true;

    public override string LKey => $"MapBrowserPreset.{Type}";
}
