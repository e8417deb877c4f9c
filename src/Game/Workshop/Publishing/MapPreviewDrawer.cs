using Mirevale.Maps.Storage;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Publishing;

/// <summary>Shows a map's image and name the way other players will see them. Clicking the image enlarges it.</summary>
public class MapPreviewDrawer : Component
{
    public Image MapImage;
    public Label NameText;

    public void Draw(MapController map)
    {
        MapImage.Texture = map.Icon.Texture ?? MapManager.DefaultMapIcon;
        NameText.Text = RichText.Escape(map.Model.Name ?? "");
    }

    internal static MapPreviewDrawer Build()
    {
        var preview = new MapPreviewDrawer { MapImage = UiKit.CoverImage(), NameText = UiKit.Title() };
        preview.NameText.FontSize = 36;
        ViewImageScreen.OpenOnClick(preview.MapImage);
        SceneObject frame = MapFrame.Build(preview.MapImage, borderWidth: 6, fadeHeight: 110, new SceneObject("name") { UiRect.Along(Anchor.Bottom, 80, inset: 26), new Row(), preview.NameText.Growing().Object });
        frame.Add(preview);
        frame.Add(new LayoutSize(0, 0) { Flexible = 1 });
        return preview;
    }
}
