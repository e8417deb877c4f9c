using Mirevale.Maps.Storage;

namespace Mirevale.Workshop.Gallery;

/// <summary>The tile of a map: its picture and its name.</summary>
public class MapView : Component
{
    /// <summary>Four fill a page of the usual width.</summary>
    public static readonly Vector2 Size = new(291, 230);

    public MButton Button;
    public Image PreviewImage;
    public Label NameText;

    MapController _map;

    public void ShowPicture() => (PreviewImage.Texture, PreviewImage.Enabled) = (_map.Icon.Texture, true);

    internal static MapView Build(MapController map)
    {
        var view = new MapView { _map = map, PreviewImage = Make.FillingPicture(), NameText = Make.Line() };
        view.Button = Make.CardButton(view, view.PreviewImage, view.NameText);
        view.NameText.Text = RichText.Escape(map.Model.Name ?? "");
        view.PreviewImage.Enabled = false;
        return view;
    }
}
