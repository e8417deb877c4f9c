namespace Mirevale.Workshop.Gallery;

/// <summary>Creates a frame around a map's image, which fades out at the bottom to make text readable.</summary>
static class MapFrame
{
    const float BottomMargin = 26;

    static readonly Color Ground = Color.Parse("#2A1F52");

    /// <param name="fadeHeight">How far up the fade reaches.</param>
    /// <param name="overlays">Drawn on top of the image.</param>
    public static SceneObject Build(Image image, float borderWidth, float fadeHeight, params SceneObject[] overlays)
    {
        Image frame = UiKit.PanelImage("window"), inside = UiKit.PanelImage("picture");
        (frame.Color, inside.Color, inside.CatchesPointer) = (Palette.Ink, Ground, false);
        UiRect fade = UiRect.Along(Anchor.Bottom, fadeHeight, inset: borderWidth);
        fade.Shift = new(0, borderWidth + BottomMargin);
        image.Object.Add(UiRect.Fill(new Insets(borderWidth, borderWidth + BottomMargin, borderWidth, borderWidth)));
        var framed = new SceneObject("framed")
        {
            frame, new SceneObject("inside") { UiRect.Fill(borderWidth), inside }, image.Object, new SceneObject("fade") { fade, new Image { Color = Ground, CatchesPointer = false }, new VerticalFade() },
        };
        foreach (SceneObject part in overlays)
            framed.Add(part);
        return framed;
    }
}
