using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float TabHeight = 52;

    static readonly Color SelectedCapsuleColor = Color.Parse("#5B4AA0");

    /// <summary>Creates an empty tab strip. Fill it with <c>CreateTabs([("Ranking.Friends", "friends"), ("Ranking.World", "world")])</c>.</summary>
    public static NamedTabs Tabs() => (NamedTabs)Tabs(new NamedTabs(), NamedTabs.BuildTab);

    /// <summary>Creates a tab strip for a page's header, with darker tabs that stand out against it.</summary>
    public static NamedTabs HeaderTabs() => (NamedTabs)Tabs(new NamedTabs(), static () => NamedTabs.BuildTab().WithHeaderStyle());

    public static SceneObject WithHeaderStyle(this SceneObject tab)
    {
        Image background = tab.Get<MButton>()!.BackgroundImage!;
        (background.Sprite, background.Color) = (Sprite("UI/panel#pill"), Palette.Ink.Faded(0.5f));
        return tab;
    }

    /// <summary>Adds tabs to a page's header, next to the title. In portrait windows, they go below the header, and the body makes room for them.</summary>
    public static void AddToHeader(Label title, UiElement tabs)
    {
        SceneObject header = title.Object.Parent!;
        UiRect portraitRect = UiRect.Along(Anchor.Bottom, TabHeight, inset: Margin).Floating();
        portraitRect.Shift = new(0, -TabHeight - PanelPadding);
        tabs.Object.Add(new PortraitRect(portraitRect));
        title.Get<LayoutSize>()!.Flexible = 0;
        header.Add(new SceneObject("gap") { new LayoutSize(12) }).SiblingIndex = 1;
        header.Add(tabs.Object).SiblingIndex = 2;
        header.Add(new SceneObject("spacer").Growing()).SiblingIndex = 3;
        SceneObject body = header.Parent!.Children[^1];
        body.Add(new PortraitRect(UiRect.Fill(new Insets(Margin, Margin, Margin, PageHeaderHeight + PanelPadding + TabHeight + Gap))));
    }

    /// <summary>Creates a less prominent tab strip, with all tabs inside a capsule.</summary>
    public static NamedTabs CapsuleTabs() => (NamedTabs)CapsuleTabs(new NamedTabs());

    public static SelectableTabContainer<NamedTabs.Tab, TData> CapsuleTabs<TData>(SelectableTabContainer<NamedTabs.Tab, TData> tabs)
    {
        SelectableTabContainer<NamedTabs.Tab, TData> tabStrip = Tabs(tabs, static () =>
        {
            SceneObject tab = NamedTabs.BuildTab();
            TabStyle style = tab.Get<TabStyle>()!;
            (style.NormalColor, style.SelectedColor) = (Palette.Muted, Palette.Cream);
            Image selection = style.SelectedGroup.Get<Image>()!;
            (selection.Sprite, selection.Color) = (Sprite("UI/panel#pill"), SelectedCapsuleColor);
            tab.Get<MButton>()!.BackgroundImage!.Color = Color.Clear;
            return tab.Sized(height: TabHeight - 8);
        });
        tabStrip.Object.Add(PanelImage("counter"));
        (tabStrip.Get<Row>()!.Spacing, tabStrip.Get<Row>()!.Padding) = (0, 4);
        return tabStrip;
    }

    /// <summary>Sets up a tab strip whose tabs are created by a function.</summary>
    public static SelectableTabContainer<T, TData> Tabs<T, TData>(SelectableTabContainer<T, TData> tabStrip, Func<SceneObject> createTab) where T : SelectableTabBase
    {
        tabStrip.TabTemplate = new(typeof(T).Name, createTab);
        tabStrip.Root = tabStrip.Container = UiRect.Fill();
        _ = new SceneObject(tabStrip.GetType().Name) { tabStrip, tabStrip.Root, new Row { Spacing = Gap }, new LayoutSize(height: TabHeight) };
        return tabStrip;
    }

    /// <summary>Creates a tab with a name, an icon or both.</summary>
    public static SceneObject Tab(SelectableTabBase tab, Label? name = null, Image? icon = null)
    {
        var selection = new UiGroup { Alpha = 0 };
        var root = new SceneObject("root") { PanelImage("tab"), new Row { Align = Anchor.Center, Spacing = 8, Padding = new(24, 0) }, new SceneObject("selection") { FillParent(), selection, PanelImage("tab-chosen") } };
        Component?[] components = [icon, name];
        AddElements(root, [.. components.OfType<Component>().Select(static component => (UiElement)component)]);
        MButton button = CreateButton(new MButton { Text = name, Icon = icon }, root, new ButtonStyle()).Sized(height: TabHeight);
        tab.Common = new SelectableTabBaseCommon { CanvasGroup = selection, Button = button, NotSelectedAlpha = 0 };
        AttachDrawer(tab, button).Object.Add(tab.Common);
        button.Object.Add(new TabStyle { SelectedGroup = selection, Name = name, Icon = icon });
        return button.Object;
    }
}
