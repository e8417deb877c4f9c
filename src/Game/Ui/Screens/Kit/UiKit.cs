using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Kit;

/// <summary>Makes the pieces of which all screens are built. Texts are given by their keys, and left out where code sets them.</summary>
public static partial class UiKit
{
    /// <summary>Between neighbours.</summary>
    const float Gap = 12;

    /// <summary>One below the other, each as wide as the column.</summary>
    public static SceneObject Column(params Element[] pieces) => AddPieces(new("column") { new Column { Spacing = Gap } }, pieces);

    /// <summary>Side by side.</summary>
    public static SceneObject Row(params Element[] pieces) => AddPieces(new("row") { new Row { Spacing = Gap } }, pieces);

    /// <summary>Side by side in the middle of the room.</summary>
    public static SceneObject CenteredRow(params Element[] pieces) => AddPieces(new("middle") { new Row { Spacing = Gap, Align = Anchor.Center } }, pieces);

    /// <summary>Parts of a page side by side, each as high as the room that is left.</summary>
    public static SceneObject Columns(params Element[] parts) =>
        AddPieces(new("columns") { new LayoutSize(0, 0) { Flexible = 1 }, new Row { Spacing = 2 * Gap, Stretches = true } }, parts);

    /// <summary>Side by side and equally wide: the answers below a question.</summary>
    public static SceneObject ButtonRow(params Element[] buttons) => AddPieces(new("answers") { new Row { Spacing = Gap, EqualWidths = true } }, buttons);

    /// <summary>The same for three or more, which lose their icons where these would cut their names.</summary>
    public static SceneObject CompactButtonRow(params Element[] buttons) => AddPieces(new("answers") { new Row { Spacing = Gap, EqualWidths = true }, new ButtonIconFitter() }, buttons);

    /// <summary>Side by side and equally wide, and in an upright window one below the other.</summary>
    public static SceneObject ResponsiveButtonRow(params Element[] pieces) => AddPieces(new("answers") { new Row { Spacing = Gap, EqualWidths = true }, new Column { Spacing = Gap }, new OrientationLayout() }, pieces);

    /// <summary>Below the body of a screen, on the right: what most players want next comes last.</summary>
    public static SceneObject Footer(params Element[] buttons) => AddPieces(new("footer") { new Row { Spacing = Gap, Align = Anchor.Right } }, buttons);

    /// <summary>Set by code, and never distorted.</summary>
    public static Image Picture(float size)
    {
        var picture = new Image { KeepsAspect = true, CatchesPointer = false };
        _ = new SceneObject("picture") { new LayoutSize(size, size), picture };
        return picture;
    }

    /// <summary>Shows a colour.</summary>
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

    /// <summary>From the sheet of icons.</summary>
    public static Image Icon(string name, float size) => Picture("UI/icons#" + name, size);

    /// <summary>Fills the room that is left, with rounded corners.</summary>
    public static Image CoverImage(float minVisibleFraction = 1)
    {
        var picture = new Image { Shader = Assets.Get<Shader>("UI/Rounded"), CatchesPointer = false };
        _ = new SceneObject("picture") { new LayoutSize(0, 0) { Flexible = 1 }, new CoverImage { Picture = picture, MinVisibleFraction = minVisibleFraction }, picture };
        return picture;
    }

    static SceneObject AddPieces(SceneObject o, Element[] pieces)
    {
        foreach (Element piece in pieces)
            o.Add(piece.Object);
        return o;
    }

    /// <summary>The whole of what it stands on, whatever is arranged there.</summary>
    static UiRect FillParent() => UiRect.Fill().Floating();

    static Sprite Sprite(string path) => Assets.Get<Sprite>(path)!;

    /// <summary>A ground that stretches, from the sheet of panels.</summary>
    internal static Image PanelImage(string name) => new() { Sprite = Sprite("UI/panel#" + name), Mode = ImageMode.Sliced };

    /// <summary>A ground that stretches and takes any colour, with a light and a shade of it.</summary>
    static Image TintedImage(string path, Color color) => new() { Sprite = Sprite(path), Mode = ImageMode.Sliced, Color = color, Shader = Assets.Get<Shader>("UI/Ramp") };

    static Image StaticImage(string path) => new() { Sprite = Sprite(path), CatchesPointer = false };
}
