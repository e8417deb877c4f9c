namespace Mirevale.Workshop;

public class MapBrowserPresetInfo : TabInfo
{
    public MapRankingType Type;
    public bool ForceNotify;   // reports clicks even if the tab is already selected

    public MapBrowserPresetInfo() => Enabled = true;

    public override string LKey => $"MapBrowserPreset.{Type}";
}
