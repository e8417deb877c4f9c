using Mirevale.Maps.Storage;
using Mirevale.Ui.Media.Loading;

namespace Mirevale.Workshop.MapPage;

/// <summary>A map's icon, with its video and screenshots below it. Clicking an image enlarges it.</summary>
public class MapPictures : Component
{
    const float TileWidth = 160, TileHeight = 90;   // the same aspect ratio as screenshots; four fit side by side

    public ImageLoader Preview;
    public SceneObject Tiles;

    /// <param name="isLocal">Whether the map is on this computer, so nothing has to be loaded from the server.</param>
    public async Task Show(MapController map, bool isLocal)
    {
        if (isLocal)
        {
            await MapManager.PrepareMapsForShowingInList(map);
            await map.LoadScreenshotsFromFiles();
            if (!this.Exists())
                return;
        }
        var online = map.Model.PublishedData as MapDto;
        Load(Preview, (isLocal ? ToImageData(map.Icon) : online?.PreviewImage) ?? ImageData.FromTexture2D(MapManager.DefaultMapIcon));
        Tiles.DestroyAllChildren();
        if (YouTubeHelper.TryExtractVideoId(online?.YouTubeUrl ?? map.Model.Meta.YouTubeUrl, out string? videoId))
            Tiles.Add(CreateVideoTile(videoId).Sized(TileWidth));
        foreach (ImageData image in isLocal ? map.Screenshots.Select(ToImageData).OfType<ImageData>() : online?.Screenshots ?? [])
            Load(AddTile(), image);
        Tiles.Active = Tiles.Children.Count > 0;
    }

    /// <summary>Creates a tile with the video's thumbnail and a button that opens it.</summary>
    internal static SceneObject CreateVideoTile(string videoId)
    {
        ImageLoader tile = CreateLoader();
        Load(tile, ImageData.FromURL(YouTubeHelper.ThumbnailUrl(videoId)));
        MButton playButton = UiKit.IconButton("play", 56, Palette.Crimson);
        playButton.OnClickEvent += () => Game.OpenURL(YouTubeHelper.GetWatchUrl(videoId));
        tile.Object.Add(new SceneObject("play") { UiRect.Fill(), new Row { Align = Anchor.Center }, playButton.Object });
        return tile.Object;
    }

    ImageLoader AddTile()
    {
        ImageLoader tile = CreateLoader();
        Tiles.Add(tile.Object.Sized(TileWidth));
        return tile;
    }

    static void Load(ImageLoader loader, ImageData image) => loader.Load(new(image)).Forget();

    /// <summary>Prepares a map's image for loading, or returns null if it has none.</summary>
    static ImageData? ToImageData(DataStorage_Image image) => image.Texture is { } texture ? ImageData.FromTexture2D(texture) : null;

    internal static ImageLoader CreateLoader()
    {
        Image image = UiKit.CoverImage();
        ViewImageScreen.OpenOnClick(image);
        image.Object.Add(UiRect.Fill());
        SceneObject spinner = UiKit.Spinner().Object;
        var loader = new ImageLoader { TargetImage = image, LoadingIndicator = spinner };
        _ = new SceneObject("picture") { loader, new LayoutSize { Flexible = 1 }, image.Object, new SceneObject("loading") { UiRect.Fill(), new Row { Align = Anchor.Center }, spinner } };
        return loader;
    }

    internal static MapPictures Build()
    {
        var pictures = new MapPictures { Preview = CreateLoader(), Tiles = new("tiles", active: false) { new LayoutSize(height: TileHeight), new Row { Spacing = 8, Stretches = true } } };
        _ = new SceneObject("pictures") { pictures, new LayoutSize { Flexible = 1 }, new Column { Spacing = 16 }, pictures.Preview.Object, pictures.Tiles };
        return pictures;
    }
}
