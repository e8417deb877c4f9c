using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float EntryHeight = 88, ScrollBarWidth = 8, Outline = 4;

    /// <summary>Creates a scrollable list that fills the remaining space. Returns the object to add the rows to.</summary>
    public static SceneObject List() => CreateList(new("rows") { new Column { Spacing = Gap } }, horizontal: false);

    public static SceneObject HorizontalList() => CreateList(new("rows") { new Row { Spacing = Gap, Stretches = true } }, horizontal: true);

    /// <summary>Creates a list for hundreds of items. It only creates the visible rows and reuses them while scrolling.</summary>
    public static VirtualList<T> VirtualList<T>(Func<ListRow<T>> createRow, float height = EntryHeight)
    {
        var list = new VirtualList<T> { CreateRow = createRow, RowHeight = height, Spacing = Gap, ContentSize = new() };
        SceneObject content = CreateList(new("rows") { list.ContentSize, list }, horizontal: false);
        list.View = content.Parent!.Get<ScrollView>()!;
        return list;
    }

    /// <summary>Creates a scrollable grid. <paramref name="aspect"/> is a tile's height divided by its width.</summary>
    public static SceneObject Grid(int columns, float aspect = 1)
    {
        UiRect rect = UiRect.Fill();
        var grid = new Grid { Spacing = new(Gap) };
        return CreateList(new("cells") { rect, grid, new GridLayoutFitter { Group = grid, ViewContainer = rect, Count = columns, Aspect = aspect } }, horizontal: false);
    }

    /// <summary>Creates a scrollable grid of fixed-size tiles, with as many columns as fit.</summary>
    public static SceneObject TileGrid(Vector2 size) => CreateList(new("cells") { new Grid { Cell = size, Spacing = new(Gap) } }, horizontal: false);

    /// <summary>Makes the list as tall as its content, for windows whose height adapts to it.</summary>
    public static SceneObject FitToContent(this SceneObject list)
    {
        list.Parent!.Get<LayoutSize>()!.Preferred = new(0, float.NaN);
        return list;
    }

    public static Label SectionHeading(string key = "") => Text("section", key, 18, Palette.Muted).Sized(height: 36);

    /// <summary>Creates a heading for a group of tiles, with a mark in the group's colour.</summary>
    public static SceneObject GroupHeading(Image mark, Label name) => Row(new SceneObject("color") { new LayoutSize(18, 18), mark }, name);

    /// <summary>Creates a list row with its elements side by side.</summary>
    public static SceneObject Entry(UiElement[] elements) => EntryBackground(elements).Sized(height: EntryHeight);

    /// <summary>Creates a list row and adds the component that updates it.</summary>
    public static SceneObject Entry(Component drawer, params UiElement[] elements) => AttachDrawer(drawer, Entry(elements));

    /// <summary>Creates a clickable list row.</summary>
    public static MButton EntryButton(UiElement[] elements) => CreateButton(new MButton(), EntryBackground(elements), new ButtonStyle()).Sized(height: EntryHeight);

    public static MButton EntryButton(Component drawer, params UiElement[] elements) => AttachDrawer(drawer, EntryButton(elements));

    /// <summary>Creates a tile for a grid, with its elements stacked vertically.</summary>
    public static SceneObject Card(UiElement[] elements) => CardBackground(elements);

    public static SceneObject Card(Component drawer, params UiElement[] elements) => AttachDrawer(drawer, Card(elements));

    /// <summary>Creates a clickable tile for a grid.</summary>
    public static MButton CardButton(UiElement[] elements) => CreateButton(new MButton(), CardBackground(elements), new ButtonStyle());

    public static MButton CardButton(Component drawer, params UiElement[] elements) => AttachDrawer(drawer, CardButton(elements));

    /// <summary>Creates a large, clickable tile with a title bar.</summary>
    public static MButton PictureCard(Component drawer, UiElement[] title, params UiElement[] elements) => AttachDrawer(drawer, CreateButton(new MButton(), AddElements(new("root")
    {
        PanelImage("panel"), new Column { Spacing = 12, Padding = new(16, 16, 16, 0) },
        AddElements(new("title") { new LayoutSize(height: PanelHeaderHeight), new Row { Spacing = 12, Padding = new(8, 0) } }, title),
    }, elements), new ButtonStyle()));

    /// <summary>Creates the highlight of a selected row or tile. Add it first, so it is behind the other elements.</summary>
    public static SceneObject SelectionHighlight() => new("selection", active: false) { FillParent(), PanelImage("card-chosen") };

    /// <summary>Creates the text shown in place of an empty list.</summary>
    public static SceneObject EmptyListNotice(string key) => new("empty notice") { FillParent(), Notice(key).Object };

    static SceneObject EntryBackground(UiElement[] elements) => AddElements(new("root") { PanelImage("card"), new Row { Spacing = 16, Padding = new(20, 12) } }, elements);

    static SceneObject CardBackground(UiElement[] elements) => AddElements(new("root") { PanelImage("card"), new Column { Spacing = 8, Padding = 16, Align = Anchor.Center } }, elements);

    /// <summary>Adds the component that updates an element, and names the element's object after that component.</summary>
    static T AttachDrawer<T>(Component drawer, T element) where T : Destroyable
    {
        SceneObject root = ((UiElement)element).Object;
        root.Name = drawer.GetType().Name;
        root.Add(drawer);
        return element;
    }

    static SceneObject CreateList(SceneObject content, bool horizontal)
    {
        content.Add(new ListEntranceAnimator());
        MakeScrollable(content, horizontal).Add(new LayoutSize(0, 0) { Flexible = 1 });
        return content;
    }

    /// <summary>Returns how far the visible area extends beyond the list, to make room for its scroll bar, row outlines and badges.</summary>
    static Insets GetListMargins(bool horizontal) => new(-ScrollBarWidth, horizontal ? -2 * ScrollBarWidth : -Outline, -2 * ScrollBarWidth, -Gap);

    static SceneObject MakeScrollable(SceneObject content, bool horizontal)
    {
        UiRect track = UiRect.Along(horizontal ? Anchor.Bottom : Anchor.Right, ScrollBarWidth);
        track.Shift = horizontal ? new(0, -2 * ScrollBarWidth) : new(2 * ScrollBarWidth, 0);
        Image handle = PanelImage("handle");
        var view = new ScrollView { Horizontal = horizontal, Vertical = !horizontal, Content = content, Insets = GetListMargins(horizontal), Inertia = 0.95f };
        var list = new SceneObject("list")
        {
            new Image { Color = Color.Clear },   // lets players scroll by dragging the gaps between rows
            view, new ScrollPanel { View = view },
            content,
        };
        if (horizontal)
            AddElements(list, [CreateEdgeFade(view, isStart: true), CreateEdgeFade(view, isStart: false)]);
        list.Add(new SceneObject("bar") { track, new ScrollBar { Horizontal = horizontal }, new SceneObject("handle") { handle, new Highlight { Background = handle } } });
        return list;
    }

    static SceneObject CreateEdgeFade(ScrollView view, bool isStart)
    {
        const float width = 56;
        UiRect rect = UiRect.Along(isStart ? Anchor.Left : Anchor.Right, width, inset: -Outline);
        rect.Shift = new(isStart ? view.Insets.Left : -view.Insets.Right, 0);
        var fade = new Image { CatchesPointer = false };
        return new("edge fade") { rect, fade, new ListEdgeFade { View = view, FadeImage = fade, IsStart = isStart } };
    }
}
