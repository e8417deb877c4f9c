namespace Mirevale.Ui.Screens.Kit;

public static partial class Make
{
    /// <summary>Rows one below the other, that scroll where they don't fit. It takes the room that is left, and gives what its rows are created in.</summary>
    public static SceneObject List() => Scrolling(new SceneObject("rows") { new Column { Spacing = Gap } }, horizontal: false);

    public static SceneObject HorizontalList() => Scrolling(new SceneObject("rows") { new Row { Spacing = Gap, Stretches = true } }, horizontal: true);

    public static SceneObject Grid(float width, float height) => Scrolling(new SceneObject("cells") { new Grid { Cell = new(width, height), Spacing = new(Gap) } }, horizontal: false);

    /// <summary>Heads a part of a list.</summary>
    public static Label Section(string key = "")
    {
        Label text = Small(key);
        text.FontSize = 18;
        return text.Sized(height: 36);
    }

    /// <summary>A row of a list, with its parts side by side.</summary>
    public static SceneObject Entry(Component drawer, params Element[] parts) => Card(drawer, new Row { Spacing = 16, Padding = new(20, 12) }, parts).Sized(height: 76);

    /// <summary>A tile of a grid, with its parts one below the other.</summary>
    public static SceneObject Card(Component drawer, params Element[] parts) => Card(drawer, new Column { Spacing = 8, Padding = 16 }, parts);

    /// <summary>On a row or tile: seen while that is chosen. It comes before the other parts.</summary>
    public static SceneObject Chosen()
    {
        UiRect whole = UiRect.Fill();
        whole.Floats = true;
        return new("chosen", active: false) { whole, Plate("card-chosen") };
    }

    /// <summary>What is said in place of an empty list.</summary>
    public static SceneObject Nothing(string key)
    {
        Label text = Body(key);
        (text.Align, text.Color) = (TextAlign.Center, Paint.Quiet);
        return text.Growing().Object;
    }

    static SceneObject Card(Component drawer, LineLayout layout, Element[] parts)
    {
        SceneObject card = new(drawer.GetType().Name) { drawer, Plate("card"), layout };
        return Fill(card, parts);
    }

    static SceneObject Scrolling(SceneObject content, bool horizontal)
    {
        var bar = new SceneObject("bar") { UiRect.Along(horizontal ? Spot.Bottom : Spot.Right, 8), new ScrollBar { Horizontal = horizontal }, new SceneObject("handle") { Plate("handle") } };
        _ = new SceneObject("list")
        {
            new LayoutSize(0, 0) { Flexible = 1 }, new Image { Color = Color.Clear }, new ScrollView { Horizontal = horizontal, Vertical = !horizontal, Content = content }, content, bar,
        };
        return content;
    }
}
