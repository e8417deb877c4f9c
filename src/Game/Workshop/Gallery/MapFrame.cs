namespace Mirevale.Workshop.Gallery;

/// <summary>Creates frames for map images. Each image fades out at the bottom, so text on it is easy to read.</summary>
static class MapFrame
{
    const float BottomMargin = 26;

    static readonly Color BackgroundColor = Color.Parse("#2A1F52");

    /// <param name="fadeHeight">How far the fade reaches up from the bottom of the image.</param>
    /// <param name="overlays">Drawn on top of the image.</param>
    public static SceneObject Build(Image image, float borderWidth, float fadeHeight, params SceneObject[] overlays)
    {
        Image frame = UiKit.PanelImage("window"), background = UiKit.PanelImage("picture");
        (frame.Color, background.Color, background.CatchesPointer) = (Palette.Ink, BackgroundColor, false);
        UiRect fadeRect = UiRect.Along(Anchor.Bottom, fadeHeight, inset: borderWidth);
        fadeRect.Shift = new(0, borderWidth + BottomMargin);
        image.Object.Add(UiRect.Fill(new Insets(borderWidth, borderWidth + BottomMargin, borderWidth, borderWidth)));
        var framed = new SceneObject("framed")
        {
            frame, new SceneObject("inside") { UiRect.Fill(borderWidth), background }, image.Object, new SceneObject("fade") { fadeRect, new Image { Color = BackgroundColor, CatchesPointer = false }, new VerticalFade() },
        };
        foreach (SceneObject overlay in overlays)
            framed.Add(overlay);
        return framed;
    }
}
