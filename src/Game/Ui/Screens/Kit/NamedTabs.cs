namespace Mirevale.Ui.Screens.Kit;

/// <summary>A tab strip. Each tab has a name, given by its localisation key, and an optional icon.</summary>
public class NamedTabs : SelectableTabContainer<NamedTabs.Tab, (string Key, string Icon)>
{
    public class Tab : SelectableTabBase
    {
        public LocalizedText Name;
        public Image Icon;
    }

    protected override void SetupTab(Tab tab, (string Key, string Icon) data, int index)
    {
        tab.Name.SetKey(data.Key);
        tab.Icon.Object.Active = data.Icon != "";
        if (data.Icon != "")
            tab.Icon.Sprite = Assets.Get<Sprite>("UI/icons#" + data.Icon);
    }

    internal static SceneObject BuildTab() => BuildTab(new Tab());

    internal static SceneObject BuildTab(Tab tab)
    {
        Label name = UiKit.Line("KitSheet.Title");   // a placeholder until the tab is set up
        (tab.Name, tab.Icon) = (name.Get<LocalizedText>()!, UiKit.Picture(32));
        return UiKit.Tab(tab, name, tab.Icon);
    }
}
