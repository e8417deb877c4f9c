using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float TabHeight = 52;

    static readonly Color SelectedCapsuleColor = Color.Parse("#5B4AA0");

    /// <summary>A strip for <c>tabs.CreateTabs([("Ranking.Friends", "friends"), ("Ranking.World", "world")])</c>.</summary>
    public static NamedTabs Tabs() => (NamedTabs)Tabs(new NamedTabs(), NamedTabs.BuildTab);

    /// <summary>The same for the header of a page, whose ground is as light as theirs.</summary>
    public static NamedTabs HeaderTabs() => (NamedTabs)Tabs(new NamedTabs(), static () => NamedTabs.BuildTab().WithHeaderStyle());

    public static SceneObject WithHeaderStyle(this SceneObject tab)
    {
        Image ground = tab.Get<MButton>()!.BackgroundImage!;
        (ground.Sprite, ground.Color) = (Sprite("UI/panel#pill"), Palette.Ink.Faded(0.5f));
        return tab;
    }

    /// <summary>Puts tabs beside the title of a page. In an upright window, where they don't fit, they stand below it, and the body leaves room for them.</summary>
    public static void AddToHeader(Label title, Element tabs)
    {
        SceneObject header = title.Object.Parent!;
        UiRect below = UiRect.Along(Anchor.Bottom, TabHeight, fromEnds: Margin).Floating();
        below.Shift = new(0, -TabHeight - PanelPadding);
        tabs.Object.Add(new PortraitRect(below));
        title.Get<LayoutSize>()!.Flexible = 0;
        header.Add(new SceneObject("gap") { new LayoutSize(12) }).SiblingIndex = 1;
        header.Add(tabs.Object).SiblingIndex = 2;
        header.Add(new SceneObject("room").Growing()).SiblingIndex = 3;
        SceneObject body = header.Parent!.Children[^1];
        body.Add(new PortraitRect(UiRect.Fill(new Insets(Margin, Margin, Margin, PageHeader + PanelPadding + TabHeight + Gap))));
    }

    /// <summary>The same in one capsule, for a choice that comes second.</summary>
    public static NamedTabs CapsuleTabs() => (NamedTabs)CapsuleTabs(new NamedTabs());

    public static SelectableTabContainer<NamedTabs.Tab, TData> CapsuleTabs<TData>(SelectableTabContainer<NamedTabs.Tab, TData> tabs)
    {
        SelectableTabContainer<NamedTabs.Tab, TData> strip = Tabs(tabs, static () =>
        {
            SceneObject tab = NamedTabs.BuildTab();
            TabStyle look = tab.Get<TabStyle>()!;
            (look.NormalColor, look.SelectedColor) = (Palette.Muted, Palette.Cream);
            Image chosen = look.SelectedGroup.Get<Image>()!;
            (chosen.Sprite, chosen.Color) = (Sprite("UI/panel#pill"), SelectedCapsuleColor);
            tab.Get<MButton>()!.BackgroundImage!.Color = Color.Clear;
            return tab.Sized(height: TabHeight - 8);
        });
        strip.Object.Add(PanelImage("counter"));
        (strip.Get<Row>()!.Spacing, strip.Get<Row>()!.Padding) = (0, 4);
        return strip;
    }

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
        var root = new SceneObject("root") { PanelImage("tab"), new Row { Align = Anchor.Center, Spacing = 8, Padding = new(24, 0) }, new SceneObject("chosen") { FillParent(), chosen, PanelImage("tab-chosen") } };
        Component?[] parts = [icon, name];
        AddPieces(root, [.. parts.OfType<Component>().Select(static part => (Element)part)]);
        MButton button = BuildButton(new MButton { Text = name, Icon = icon }, root, new ButtonStyle()).Sized(height: TabHeight);
        tab.Common = new SelectableTabBaseCommon { CanvasGroup = chosen, Button = button, NotSelectedAlpha = 0 };
        AttachDrawer(tab, button).Object.Add(tab.Common);
        button.Object.Add(new TabStyle { SelectedGroup = chosen, Name = name, Icon = icon });
        return button.Object;
    }
}
