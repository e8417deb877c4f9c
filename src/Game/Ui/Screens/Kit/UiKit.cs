using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Kit;

/// <summary>Creates the elements all screens are made of. Text is passed as localisation keys, which can be omitted if code sets the text later.</summary>
public static partial class UiKit
{
    const float Gap = 12;   // between elements

    /// <summary>Stacks elements vertically. All are as wide as the column.</summary>
    public static SceneObject Column(params UiElement[] elements) => AddElements(new("column") { new Column { Spacing = Gap } }, elements);

    /// <summary>Places elements side by side.</summary>
    public static SceneObject Row(params UiElement[] elements) => AddElements(new("row") { new Row { Spacing = Gap } }, elements);

    /// <summary>Places elements side by side, or below each other in portrait windows.</summary>
    public static SceneObject ResponsiveRow(params UiElement[] elements) => AddElements(new("row") { new Row { Spacing = Gap }, new Column { Spacing = Gap }, new OrientationLayout() }, elements);

    /// <summary>Places elements side by side in the middle of the available width.</summary>
    public static SceneObject CenteredRow(params UiElement[] elements) => AddElements(new("middle") { new Row { Spacing = Gap, Align = Anchor.Center } }, elements);

    /// <summary>Places parts of a page side by side. All fill the remaining height.</summary>
    public static SceneObject Columns(params UiElement[] elements) =>
        AddElements(new("columns") { new LayoutSize(0, 0) { Flexible = 1 }, new Row { Spacing = 2 * Gap, Stretches = true } }, elements);

    /// <summary>Places buttons of equal width side by side, e.g. the answers to a question.</summary>
    public static SceneObject ButtonRow(params UiElement[] buttons) => AddElements(new("buttons") { new Row { Spacing = Gap, EqualWidths = true } }, buttons);

    /// <summary>Places three or more buttons of equal width side by side. Hides their icons if they leave too little room for the labels.</summary>
    public static SceneObject CompactButtonRow(params UiElement[] buttons) => AddElements(new("buttons") { new Row { Spacing = Gap, EqualWidths = true }, new ButtonIconFitter() }, buttons);

    /// <summary>Places buttons of equal width side by side, or below each other in portrait windows.</summary>
    public static SceneObject ResponsiveButtonRow(params UiElement[] elements) => AddElements(new("buttons") { new Row { Spacing = Gap, EqualWidths = true }, new Column { Spacing = Gap }, new OrientationLayout() }, elements);

    /// <summary>Places buttons in a screen's lower right corner. The default action comes last.</summary>
    public static SceneObject Footer(params UiElement[] buttons) => AddElements(new("footer") { new Row { Spacing = Gap, Align = Anchor.Right } }, buttons);

    /// <summary>Creates an empty image of a fixed size. Its sprite is set later and keeps its aspect ratio.</summary>
    public static Image Picture(float size)
    {
        var picture = new Image { KeepsAspect = true, CatchesPointer = false };
        _ = new SceneObject("picture") { new LayoutSize(size, size), picture };
        return picture;
    }

    public static Image Swatch()
    {
        Image swatch = TintedImage("UI/Button_1", Color.White);
        swatch.CatchesPointer = false;
        _ = new SceneObject("swatch") { new LayoutSize(96, 52), swatch };
        return swatch;
    }

    public static Image Picture(string path, float size)
    {
        Image picture = Picture(size);
        picture.Sprite = Sprite(path);
        return picture;
    }

    /// <summary>Creates an icon from the sheet <c>UI/icons</c>.</summary>
    public static Image Icon(string name, float size) => Picture("UI/icons#" + name, size);

    /// <summary>Creates an image with rounded corners that fills the remaining space.</summary>
    public static Image CoverImage(float minVisibleFraction = 1)
    {
        var picture = new Image { Shader = Assets.Get<Shader>("UI/Rounded"), CatchesPointer = false };
        _ = new SceneObject("picture") { new LayoutSize(0, 0) { Flexible = 1 }, new CoverImage { Image = picture, MinVisibleFraction = minVisibleFraction }, picture };
        return picture;
    }

    static SceneObject AddElements(SceneObject obj, UiElement[] elements)
    {
        foreach (UiElement element in elements)
            obj.Add(element.Object);
        return obj;
    }

    /// <summary>Creates a rectangle that covers the whole parent, even if the parent is a row or column.</summary>
    static UiRect FillParent() => UiRect.Fill().Floating();

    static Sprite Sprite(string path) => Assets.Get<Sprite>(path)!;

    /// <summary>Creates a stretchable background from the sheet <c>UI/panel</c>.</summary>
    internal static Image PanelImage(string name) => new() { Sprite = Sprite("UI/panel#" + name), Mode = ImageMode.Sliced };

    /// <summary>Creates a stretchable background in any colour, with lighter and darker edges to match.</summary>
    static Image TintedImage(string path, Color color) => new() { Sprite = Sprite(path), Mode = ImageMode.Sliced, Color = color, Shader = Assets.Get<Shader>("UI/Ramp") };

    static Image StaticImage(string path) => new() { Sprite = Sprite(path), CatchesPointer = false };
}
