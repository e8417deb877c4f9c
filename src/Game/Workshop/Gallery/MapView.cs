using Mirevale.Maps.Storage;
using Mirevale.Ui.Media.Loading;

namespace Mirevale.Workshop.Gallery;

/// <summary>The tile of a map: its picture, its name, and how players like it.</summary>
public class MapView : Component, IPointerEnter, IPointerExit
{
    public MButton Button;
    public ImageLoader PreviewImage;
    public Label NameText, StatsText;

    /// <summary>Under the pointer; on what the player has.</summary>
    public SceneObject Rim, OwnedMark;

    IMap _map;

    public async Task ShowPicture()
    {
        if (MapManager.inst.TryGetMap(_map.FileId, out MapController? here) && _map == here.Model)
            await MapManager.PrepareMapsForShowingInList(here);
        ImageData? picture = here?.Icon.Texture is { } icon ? ImageData.FromTexture2D(icon) : _map.PreviewImage;
        if (this.Exists() && (picture == null || !(await PreviewImage.Load(new(picture))).Success) && this.Exists())
            await PreviewImage.Load(new(ImageData.FromTexture2D(MapManager.DefaultMapIcon)));
    }

    void IPointerEnter.OnPointerEnter(UiPointer pointer) => Rim.Active = true;
    void IPointerExit.OnPointerExit(UiPointer pointer) => Rim.Active = false;

    protected override void OnCreated() => this.Observe(MapManager.inst.OnMapsChanged, Draw);
    protected override void OnDisabled() => Rim.Active = false;

    /// <summary>What can change while the tile is seen.</summary>
    void Draw()
    {
        StatsText.Text = _map is IPublishedMap published ? MFormat.FormatPublishedMapStats(published, multiline: true, reviewsCount: false) : "";
        OwnedMark.Active = _map is IPublishedMap { IsOwnedByCurrentPlayer: true };
    }

    internal static MapView Build(IMap map, float textSize)
    {
        const float rim = 4;
        Image picture = UiKit.CoverImage(), chosen = UiKit.PanelImage("frame");
        (chosen.Color, chosen.CatchesPointer) = (Palette.Sun, false);
        var view = new MapView
        {
            _map = map, NameText = UiKit.Line(), StatsText = UiKit.Caption(), PreviewImage = new() { TargetImage = picture, LoadingIndicator = new("waiting") },
            Rim = new("rim", active: false) { UiRect.Fill(-6), chosen },
            OwnedMark = new("owned", active: false) { UiRect.At(Anchor.TopRight, new(32), new(-2, -2)), new Image { Sprite = Assets.Get<Sprite>("UI/panel#tick"), CatchesPointer = false } },
        };
        view.NameText.FontSize = textSize;
        view.NameText.Text = RichText.Escape(map.Name ?? "");
        view.StatsText.FontSize = MathF.Round(0.5f * textSize + 6.5f);
        view.StatsText.Object.Active = map is IPublishedMap;
        var texts = new Column { Align = Anchor.BottomLeft, Padding = new(10, 8), Spacing = 0 };
        view.Button = UiKit.Button(view, MapFrame.Around(picture, rim, fading: 2.7f * textSize,
            new("loader") { view.PreviewImage, view.PreviewImage.LoadingIndicator },
            new("texts") { UiRect.Fill(rim), texts, view.NameText.Object, view.StatsText.Object },
            view.Rim, view.OwnedMark));
        view.Draw();
        return view;
    }
}
