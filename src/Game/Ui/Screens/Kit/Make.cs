namespace Mirevale.Ui.Screens.Kit;

/// <summary>Makes the pieces of which all screens are built. Texts are given by their keys, and left out where code sets them.</summary>
public static partial class Make
{
    /// <summary>Between neighbours.</summary>
    const float Gap = 12;

    /// <summary>One below the other, each as wide as the column.</summary>
    public static SceneObject Column(params Element[] pieces) => Fill(new("column") { new Column { Spacing = Gap } }, pieces);

    /// <summary>Side by side.</summary>
    public static SceneObject Row(params Element[] pieces) => Fill(new("row") { new Row { Spacing = Gap } }, pieces);

    static SceneObject Fill(SceneObject o, Element[] pieces)
    {
        foreach (Element piece in pieces)
            o.Add(piece.Object);
        return o;
    }

    static Sprite Sprite(string path) => Assets.Get<Sprite>(path)!;

    /// <summary>A ground that stretches, from the sheet of panels.</summary>
    internal static Image Plate(string name) => new() { Sprite = Sprite("UI/panel#" + name), Mode = ImageMode.Sliced };

    static Image Picture(string path, Color? color = null) => new() { Sprite = Sprite(path), Color = color ?? Color.White, CatchesPointer = false };
}
