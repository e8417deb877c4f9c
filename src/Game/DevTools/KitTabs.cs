namespace Mirevale.DevTools;

/// <summary>A strip whose items are the keys of its texts.</summary>
public class KitTabs : SelectableTabContainer<KitTabs.Tab, string>
{
    public class Tab : SelectableTabBase
    {
        public Label Name;
    }

    public SceneObject Build() => ((Element)Make.Tabs(this, BuildTab)).Object;

    protected override void SetupTab(Tab tab, string key, int index) => tab.Name.Text = MFormat.Localize(key);

    static SceneObject BuildTab()
    {
        var tab = new Tab();
        return Make.Tab(tab, tab.Name = Make.Line());
    }
}
