namespace Mirevale.Workshop.Gallery;

/// <summary>Frames the picture of a map. Towards its foot it fades, for what is written there.</summary>
static class MapFrame
{
    const float Foot = 26;

    static readonly Color Ground = Color.Parse("#2A1F52");

    /// <param name="fading">How high.</param>
    /// <param name="front">What lies over the picture.</param>
    public static SceneObject Around(Image picture, float rim, float fading, params SceneObject[] front)
    {
        Image frame = UiKit.PanelImage("window"), inside = UiKit.PanelImage("picture");
        (frame.Color, inside.Color, inside.CatchesPointer) = (Palette.Ink, Ground, false);
        UiRect fade = UiRect.Along(Anchor.Bottom, fading, fromEnds: rim);
        fade.Shift = new(0, rim + Foot);
        picture.Object.Add(UiRect.Fill(new Insets(rim, rim + Foot, rim, rim)));
        var framed = new SceneObject("framed")
        {
            frame, new SceneObject("inside") { UiRect.Fill(rim), inside }, picture.Object, new SceneObject("fade") { fade, new Image { Color = Ground, CatchesPointer = false }, new VerticalFade() },
        };
        foreach (SceneObject part in front)
            framed.Add(part);
        return framed;
    }
}
