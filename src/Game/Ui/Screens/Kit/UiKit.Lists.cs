using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    const float EntryHeight = 88, BarWidth = 8, Outline = 4;

    /// <summary>Rows one below the other, that scroll where they don't fit. It takes the room that is left, and gives what its rows are created in.</summary>
    public static SceneObject List() => CreateList(new("rows") { new Column { Spacing = Gap } }, horizontal: false);

    public static SceneObject HorizontalList() => CreateList(new("rows") { new Row { Spacing = Gap, Stretches = true } }, horizontal: true);

    /// <summary>Like a list, for hundreds of items: 'row' builds one of the few rows that there are. Its parts draw item after item.</summary>
    public static VirtualList<T> VirtualList<T>(Func<ListRow<T>> row, float height = EntryHeight)
    {
        var list = new VirtualList<T> { NewRow = row, RowHeight = height, Spacing = Gap, ContentSize = new() };
        SceneObject content = CreateList(new("rows") { list.ContentSize, list }, horizontal: false);
        list.View = content.Parent!.Get<ScrollView>()!;
        return list;
    }

    /// <summary>Tiles, so many side by side. 'aspect' is their height to their width.</summary>
    public static SceneObject Grid(int columns, float aspect = 1)
    {
        UiRect rect = UiRect.Fill();
        var grid = new Grid { Spacing = new(Gap) };
        return CreateList(new("cells") { rect, grid, new GridLayoutFitter { Group = grid, ViewContainer = rect, Count = columns, Aspect = aspect } }, horizontal: false);
    }

    /// <summary>Tiles of this size, as many side by side as fit.</summary>
    public static SceneObject Tiles(Vector2 size) => CreateList(new("cells") { new Grid { Cell = size, Spacing = new(Gap) } }, horizontal: false);

    /// <summary>The list asks for no more room than what it holds needs, in a window that is as tall as its pieces.</summary>
    public static SceneObject FitToContent(this SceneObject list)
    {
        list.Parent!.Get<LayoutSize>()!.Preferred = new(0, float.NaN);
        return list;
    }

    /// <summary>Heads a part of a list.</summary>
    public static Label SectionHeading(string key = "") => Text("section", key, 18, Palette.Muted).Sized(height: 36);

    /// <summary>Heads a group of tiles, after a mark in the group's colour.</summary>
    public static SceneObject GroupHeading(Image mark, Label name) => Row(new SceneObject("mark") { new LayoutSize(18, 18), mark }, name);

    /// <summary>A row of a list, with its parts side by side.</summary>
    public static SceneObject Entry(Element[] parts) => EntryBackground(parts).Sized(height: EntryHeight);

    /// <summary>The same, with a class that draws it.</summary>
    public static SceneObject Entry(Component drawer, params Element[] parts) => AttachDrawer(drawer, Entry(parts));

    /// <summary>A row that can be pressed.</summary>
    public static MButton EntryButton(Element[] parts) => BuildButton(new MButton(), EntryBackground(parts), new ButtonStyle()).Sized(height: EntryHeight);

    public static MButton EntryButton(Component drawer, params Element[] parts) => AttachDrawer(drawer, EntryButton(parts));

    /// <summary>A tile of a grid, with its parts one below the other.</summary>
    public static SceneObject Card(Element[] parts) => CardBackground(parts);

    public static SceneObject Card(Component drawer, params Element[] parts) => AttachDrawer(drawer, Card(parts));

    /// <summary>A tile that can be pressed.</summary>
    public static MButton CardButton(Element[] parts) => BuildButton(new MButton(), CardBackground(parts), new ButtonStyle());

    public static MButton CardButton(Component drawer, params Element[] parts) => AttachDrawer(drawer, CardButton(parts));

    /// <summary>A large tile that can be pressed, with a title bar over its parts.</summary>
    public static MButton PictureCard(Component drawer, Element[] title, params Element[] parts) => AttachDrawer(drawer, BuildButton(new MButton(), AddPieces(new("root")
    {
        PanelImage("panel"), new Column { Spacing = 12, Padding = new(16, 16, 16, 0) },
        AddPieces(new("title") { new LayoutSize(height: PanelHeader), new Row { Spacing = 12, Padding = new(8, 0) } }, title),
    }, parts), new ButtonStyle()));

    /// <summary>On a row or tile: seen while that is chosen. It comes before the other parts.</summary>
    public static SceneObject SelectionHighlight() => new("chosen", active: false) { FillParent(), PanelImage("card-chosen") };

    /// <summary>What is said in place of an empty list.</summary>
    public static SceneObject EmptyListNotice(string key) => new("nothing") { FillParent(), Notice(key).Object };

    static SceneObject EntryBackground(Element[] parts) => AddPieces(new("root") { PanelImage("card"), new Row { Spacing = 16, Padding = new(20, 12) } }, parts);

    static SceneObject CardBackground(Element[] parts) => AddPieces(new("root") { PanelImage("card"), new Column { Spacing = 8, Padding = 16, Align = Anchor.Center } }, parts);

    /// <summary>The piece gets the name and the services of the class that draws it.</summary>
    static T AttachDrawer<T>(Component drawer, T piece) where T : Destroyable
    {
        SceneObject whole = ((Element)piece).Object;
        whole.Name = drawer.GetType().Name;
        whole.Add(drawer);
        return piece;
    }

    static SceneObject CreateList(SceneObject content, bool horizontal)
    {
        content.Add(new ListEntranceAnimator());
        Scrolling(content, horizontal).Add(new LayoutSize(0, 0) { Flexible = 1 });
        return content;
    }

    /// <summary>Around a list there is room for its scroll bar, for the outlines of its rows, and for badges on their corners.</summary>
    static Insets Overhang(bool horizontal) => new(-BarWidth, horizontal ? -2 * BarWidth : -Outline, -2 * BarWidth, -Gap);

    static SceneObject Scrolling(SceneObject content, bool horizontal)
    {
        UiRect track = UiRect.Along(horizontal ? Anchor.Bottom : Anchor.Right, BarWidth);
        track.Shift = horizontal ? new(0, -2 * BarWidth) : new(2 * BarWidth, 0);
        Image handle = PanelImage("handle");
        var view = new ScrollView { Horizontal = horizontal, Vertical = !horizontal, Content = content, Insets = Overhang(horizontal), Inertia = 0.95f };
        var list = new SceneObject("list")
        {
            new Image { Color = Color.Clear },   // so that the room between rows can be dragged too
            view, new ScrollPanel { View = view },
            content,
        };
        if (horizontal)
            AddPieces(list, [EdgeFade(view, isFirst: true), EdgeFade(view, isFirst: false)]);
        list.Add(new SceneObject("bar") { track, new ScrollBar { Horizontal = horizontal }, new SceneObject("handle") { handle, new Highlight { Background = handle } } });
        return list;
    }

    static SceneObject EdgeFade(ScrollView view, bool isFirst)
    {
        const float width = 56;
        UiRect place = UiRect.Along(isFirst ? Anchor.Left : Anchor.Right, width, fromEnds: -Outline);
        place.Shift = new(isFirst ? view.Insets.Left : -view.Insets.Right, 0);
        var veil = new Image { CatchesPointer = false };
        return new("end") { place, veil, new ListEdgeFade { View = view, FadeImage = veil, IsStart = isFirst } };
    }
}
