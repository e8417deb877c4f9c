namespace Mirevale.Ui.Screens.Kit;

public static partial class Make
{
    /// <summary>A strip whose tabs are built by 'tab', one for each item.</summary>
    public static SelectableTabContainer<T, TData> Tabs<T, TData>(SelectableTabContainer<T, TData> strip, Func<SceneObject> tab) where T : SelectableTabBase
    {
        strip.TabTemplate = new(typeof(T).Name, tab);
        strip.Root = strip.Container = UiRect.Fill();
        _ = new SceneObject(strip.GetType().Name) { strip, strip.Root, new Row { Spacing = Gap }, new LayoutSize(height: 52) };
        return strip;
    }

    /// <summary>A tab of a strip, with an icon, a name or both.</summary>
    public static SceneObject Tab(SelectableTabBase tab, Label? name = null, Image? icon = null)
    {
        var chosen = new UiGroup { Alpha = 0 };
        var button = new MButton { Config = UsualButton, CanvasGroup = new UiGroup(), Text = name, Icon = icon };
        tab.Common = new SelectableTabBaseCommon { CanvasGroup = chosen, Button = button, NotSelectedAlpha = 0 };
        var root = new SceneObject("root")
        {
            Plate("tab"), new LayoutSize { Flexible = 1 }, new Row { Align = Spot.Center, Spacing = 8, Padding = new(24, 0) }, new SceneObject("chosen") { Over(), chosen, Plate("tab-chosen") },
        };
        if (icon != null)
            root.Add(new SceneObject("icon") { new LayoutSize(32, 32), icon });
        if (name != null)
            root.Add(name.Object);
        button.Root = root.Add(UiRect.Fill());
        return new(tab.GetType().Name) { tab, tab.Common, button, button.CanvasGroup, new Column(), new TabLook { Chosen = chosen, Name = name, Icon = icon }, root };
    }
}
