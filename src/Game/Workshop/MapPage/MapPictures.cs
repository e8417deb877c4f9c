using Mirevale.Maps.Storage;
using Mirevale.Ui.Media.Loading;

namespace Mirevale.Workshop.MapPage;

/// <summary>A map's icon, and below it its video and its screenshots. A click shows them large.</summary>
public class MapPictures : Component
{
    /// <summary>As they are taken. Four find room.</summary>
    const float TileWidth = 160, TileHeight = 90;

    public ImageLoader Preview;
    public SceneObject Tiles;

    /// <param name="isHere">Then nothing has to be loaded from the server.</param>
    public async Task Show(MapController map, bool isHere)
    {
        if (isHere)
        {
            await MapManager.PrepareMapsForShowingInList(map);
            await map.LoadScreenshotsFromFiles();
            if (!this.Exists())
                return;
        }
        var online = map.Model.PublishedData as MapDto;
        Load(Preview, (isHere ? Of(map.Icon) : online?.PreviewImage) ?? ImageData.FromTexture2D(MapManager.DefaultMapIcon));
        Tiles.DestroyAllChildren();
        if (YouTubeHelper.TryExtractVideoId(online?.YouTubeUrl ?? map.Model.Meta.YouTubeUrl, out string? video))
            Tiles.Add(Video(video).Sized(TileWidth));
        foreach (ImageData picture in isHere ? map.Screenshots.Select(Of).OfType<ImageData>() : online?.Screenshots ?? [])
            Load(AddTile(), picture);
        Tiles.Active = Tiles.Children.Count > 0;
    }

    /// <summary>Its picture, and a button that leads to it.</summary>
    internal static SceneObject Video(string video)
    {
        ImageLoader tile = Loader();
        Load(tile, ImageData.FromURL(YouTubeHelper.ThumbnailUrl(video)));
        MButton play = UiKit.IconButton("play", 56, Palette.Crimson);
        play.OnClickEvent += () => Game.OpenURL(YouTubeHelper.WatchUrl(video));
        tile.Object.Add(new SceneObject("play") { UiRect.Fill(), new Row { Align = Anchor.Center }, play.Object });
        return tile.Object;
    }

    ImageLoader AddTile()
    {
        ImageLoader tile = Loader();
        Tiles.Add(tile.Object.Sized(TileWidth));
        return tile;
    }

    static void Load(ImageLoader loader, ImageData picture) => loader.Load(new(picture)).Forget();

    /// <summary>Null for an empty place.</summary>
    static ImageData? Of(DataStorage_Image picture) => picture.Texture is { } texture ? ImageData.FromTexture2D(texture) : null;

    internal static ImageLoader Loader()
    {
        Image picture = UiKit.CoverImage();
        ViewImageScreen.OpenOnClick(picture);
        picture.Object.Add(UiRect.Fill());
        SceneObject spinner = UiKit.Spinner().Object;
        var loader = new ImageLoader { TargetImage = picture, LoadingIndicator = spinner };
        _ = new SceneObject("picture") { loader, new LayoutSize { Flexible = 1 }, picture.Object, new SceneObject("wait") { UiRect.Fill(), new Row { Align = Anchor.Center }, spinner } };
        return loader;
    }

    internal static MapPictures Build()
    {
        var pictures = new MapPictures { Preview = Loader(), Tiles = new("tiles", active: false) { new LayoutSize(height: TileHeight), new Row { Spacing = 8, Stretches = true } } };
        _ = new SceneObject("pictures") { pictures, new LayoutSize { Flexible = 1 }, new Column { Spacing = 16 }, pictures.Preview.Object, pictures.Tiles };
        return pictures;
    }
}
