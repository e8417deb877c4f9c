using Mirevale.Maps.Objects;

namespace Mirevale.Editor.View;

/// <summary>The palette's tabs, one for each group of objects.</summary>
public class MapObjectGroupTabContainer : SelectableTabContainer<MapObjectGroupTab, SO_MapObjectGroupInfo>
{
    protected override void SetupTab(MapObjectGroupTab tab, SO_MapObjectGroupInfo data, int index)
    {
        tab.Icon.Sprite = data.Icon;
        tab.Tooltip.Text = () => MFormat.Localize(data.NameLKey);
    }
}
