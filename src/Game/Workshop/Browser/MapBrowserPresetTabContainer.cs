namespace Mirevale.Workshop.Browser;

public class MapBrowserPresetTabContainer : InfoTabs<MapBrowserPresetInfo>
{
    protected override List<MapBrowserPresetInfo> Infos => Game.contentManager.MapBrowserPresetInfos;

    protected override void SetupTab(NamedTabs.Tab tab, MapBrowserPresetInfo data, int index)
    {
        base.SetupTab(tab, data, index);
        tab.ForceNotifyOnClick = data.ForceNotify;
    }
}
