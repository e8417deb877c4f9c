using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Gallery;

/// <summary>The tile of a map: its picture and its name.</summary>
public class MapView : Component
{
    public MButton Button;
    public Image PreviewImage;
    public Label NameText;

    internal static SceneObject Build(MapController map, Action onClick)
    {
        var view = new MapView { PreviewImage = Make.FillingPicture(), NameText = Make.Line() };
        view.Button = Make.CardButton(view, view.PreviewImage, view.NameText).Sized(268, 214);
        view.NameText.Text = RichText.Escape(map.Model.Name ?? "");
        view.PreviewImage.Texture = map.Icon.Texture;
        view.Button.OnClickEvent += onClick;
        return view.Button.Object;
    }
}
