namespace Mirevale.Ui.Screens.Kit;

/// <summary>A strip whose tabs each have the key of their text, and the name of their icon or none.</summary>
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
        Label name = UiKit.Line("KitSheet.Title");   // until it gets a name of its own
        (tab.Name, tab.Icon) = (name.Get<LocalizedText>()!, UiKit.Picture(32));
        return UiKit.Tab(tab, name, tab.Icon);
    }
}
