using Mirevale.Maps.Storage;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Publishing;

/// <summary>A map as others will find it: its picture, which a click shows large, and its name.</summary>
public class MapPreviewDrawer : Component
{
    static readonly Color Ground = Color.Parse("#2A1F52");

    public Image Picture;
    public Label NameText;

    public void Draw(MapController map)
    {
        Picture.Texture = map.Icon.Texture ?? MapManager.DefaultMapIcon;
        NameText.Text = RichText.Escape(map.Model.Name ?? "");
    }

    internal static MapPreviewDrawer Build()
    {
        const float rim = 6, below = 26;
        var preview = new MapPreviewDrawer { Picture = Make.FillingPicture(), NameText = Make.Title() };
        preview.NameText.FontSize = 36;
        ViewImageScreen.OpenBy(preview.Picture);
        preview.Picture.Object.Add(UiRect.Fill(new Insets(rim, rim + below, rim, rim)));
        Image frame = Make.Plate("window"), inside = Make.Plate("picture");
        (frame.Color, inside.Color) = (Paint.Ink, Ground);
        UiRect fading = UiRect.Along(Spot.Bottom, 110, fromEnds: rim);
        fading.Shift = new(0, rim + below);
        _ = new SceneObject("preview")
        {
            preview, new LayoutSize(0, 0) { Flexible = 1 }, frame, new SceneObject("inside") { UiRect.Fill(rim), inside }, preview.Picture.Object,
            new SceneObject("fade") { fading, new Image { Color = Ground, CatchesPointer = false }, new FadingUp() },
            new SceneObject("name") { UiRect.Along(Spot.Bottom, 80, fromEnds: 26), new Row(), preview.NameText.Growing().Object },
        };
        return preview;
    }
}
