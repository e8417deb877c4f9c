namespace Mirevale.Ui.Screens.Kit;

public static partial class Make
{
    const float TabHeight = 52;

    /// <summary>A strip for <c>tabs.CreateTabs([("Ranking.Friends", "friends"), ("Ranking.World", "world")])</c>.</summary>
    public static NamedTabs Tabs() => (NamedTabs)Tabs(new NamedTabs(), NamedTabs.BuildTab);

    /// <summary>A strip whose tabs are built by 'tab', one for each item.</summary>
    public static SelectableTabContainer<T, TData> Tabs<T, TData>(SelectableTabContainer<T, TData> strip, Func<SceneObject> tab) where T : SelectableTabBase
    {
        strip.TabTemplate = new(typeof(T).Name, tab);
        strip.Root = strip.Container = UiRect.Fill();
        _ = new SceneObject(strip.GetType().Name) { strip, strip.Root, new Row { Spacing = Gap }, new LayoutSize(height: TabHeight) };
        return strip;
    }

    /// <summary>A tab of a strip, with a name, an icon or both.</summary>
    public static SceneObject Tab(SelectableTabBase tab, Label? name = null, Image? icon = null)
    {
        var chosen = new UiGroup { Alpha = 0 };
        var root = new SceneObject("root") { Plate("tab"), new Row { Align = Spot.Center, Spacing = 8, Padding = new(24, 0) }, new SceneObject("chosen") { Over(), chosen, Plate("tab-chosen") } };
        Component?[] parts = [icon, name];
        Fill(root, [.. parts.OfType<Component>().Select(static part => (Element)part)]);
        MButton button = Press(new MButton { Text = name, Icon = icon }, root, new ButtonLook()).Sized(height: TabHeight);
        tab.Common = new SelectableTabBaseCommon { CanvasGroup = chosen, Button = button, NotSelectedAlpha = 0 };
        Carry(tab, button).Object.Add(tab.Common);
        button.Object.Add(new TabLook { Chosen = chosen, Name = name, Icon = icon });
        return button.Object;
    }
}
