using Mirevale.Maps.Storage;
using Mirevale.Ui.Media.Loading;

namespace Mirevale.Workshop.Gallery;

/// <summary>A tile that shows a map's image, name and rating.</summary>
public class MapView : Component, IPointerEnter, IPointerExit
{
    public MButton Button;
    public ImageLoader PreviewImage;
    public Label NameText, StatsText;
    public SceneObject HoverFrame,   // shown while the pointer is over the tile
        OwnedMark;   // shown if the player owns the map

    IMap _map;

    public async Task LoadImage()
    {
        if (MapManager.inst.TryGetMap(_map.FileId, out MapController? localMap) && _map == localMap.Model)
            await MapManager.PrepareMapsForShowingInList(localMap);
        ImageData? image = localMap?.Icon.Texture is { } icon ? ImageData.FromTexture2D(icon) : _map.PreviewImage;
        if (this.Exists() && (image == null || !(await PreviewImage.Load(new(image))).Success) && this.Exists())
            await PreviewImage.Load(new(ImageData.FromTexture2D(MapManager.DefaultMapIcon)));
    }

    void IPointerEnter.OnPointerEnter(UiPointer pointer) => HoverFrame.Active = true;
    void IPointerExit.OnPointerExit(UiPointer pointer) => HoverFrame.Active = false;

    protected override void OnCreated() => this.Observe(MapManager.inst.OnMapsChanged, Draw);
    protected override void OnDisabled() => HoverFrame.Active = false;

    /// <summary>Updates everything that can change while the tile is visible.</summary>
    void Draw()
    {
        StatsText.Text = _map is IPublishedMap published ? MFormat.FormatPublishedMapStats(published, multiline: true, reviewsCount: false) : "";
        OwnedMark.Active = _map is IPublishedMap { IsOwnedByCurrentPlayer: true };
    }

    internal static MapView Build(IMap map, float textSize)
    {
        const float borderWidth = 4;
        Image image = UiKit.CoverImage(), hoverFrame = UiKit.PanelImage("frame");
        (hoverFrame.Color, hoverFrame.CatchesPointer) = (Palette.Sun, false);
        var view = new MapView
        {
            _map = map, NameText = UiKit.Line(), StatsText = UiKit.Caption(), PreviewImage = new() { TargetImage = image, LoadingIndicator = new("loading") },
            HoverFrame = new("hover frame", active: false) { UiRect.Fill(-6), hoverFrame },
            OwnedMark = new("owned", active: false) { UiRect.At(Anchor.TopRight, new(32), new(-2, -2)), new Image { Sprite = Assets.Get<Sprite>("UI/panel#tick"), CatchesPointer = false } },
        };
        view.NameText.FontSize = textSize;
        view.NameText.Text = RichText.Escape(map.Name ?? "");
        view.StatsText.FontSize = MathF.Round(0.5f * textSize + 6.5f);
        view.StatsText.Object.Active = map is IPublishedMap;
        var texts = new Column { Align = Anchor.BottomLeft, Padding = new(10, 8), Spacing = 0 };
        view.Button = UiKit.Button(view, MapFrame.Build(image, borderWidth, fadeHeight: 2.7f * textSize,
            new("loader") { view.PreviewImage, view.PreviewImage.LoadingIndicator },
            new("texts") { UiRect.Fill(borderWidth), texts, view.NameText.Object, view.StatsText.Object },
            view.HoverFrame, view.OwnedMark));
        view.Draw();
        return view;
    }
}
