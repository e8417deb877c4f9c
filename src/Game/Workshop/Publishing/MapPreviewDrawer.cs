using Mirevale.Maps.Storage;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Workshop.Publishing;

/// <summary>Shows a map's picture and name as other players will see them. Clicking the picture enlarges it.</summary>
public class MapPreviewDrawer : Component
{
    public Image Picture;
    public Label NameText;

    public void Draw(MapController map)
    {
        Picture.Texture = map.Icon.Texture ?? MapManager.DefaultMapIcon;
        NameText.Text = RichText.Escape(map.Model.Name ?? "");
    }

    internal static MapPreviewDrawer Build()
    {
        var preview = new MapPreviewDrawer { Picture = UiKit.CoverImage(), NameText = UiKit.Title() };
        preview.NameText.FontSize = 36;
        ViewImageScreen.OpenOnClick(preview.Picture);
        SceneObject frame = MapFrame.Build(preview.Picture, borderWidth: 6, fadeHeight: 110, new SceneObject("name") { UiRect.Along(Anchor.Bottom, 80, fromEnds: 26), new Row(), preview.NameText.Growing().Object });
        frame.Add(preview);
        frame.Add(new LayoutSize(0, 0) { Flexible = 1 });
        return preview;
    }
}
