namespace Mirevale.Ui.Media.Loading;

/// <summary>Shows an image from any source, with a spinner while it loads. A new request cancels the previous one.</summary>
public class ImageLoader : Component
{
    static readonly Dictionary<ImageDataType, IImageLoadingStrategy> Strategies = new()
    {
        [ImageDataType.File] = new FileImageLoader(),
        [ImageDataType.URL] = new UrlImageLoader(),
        [ImageDataType.Bytes] = new BytesImageLoader(),
        [ImageDataType.SpriteFromAtlas] = new ImageLoader_SpriteFromAtlas(),
        [ImageDataType.Texture2D] = new ImageLoader_Texture(),
    };

    readonly EngineLogger _log = new("ImageLoader");

    public Image TargetImage;
    public SceneObject LoadingIndicator;

    CancellationTokenSource? _cts;
    Sprite? _ownedSprite;

    public async Task<LoadImageResult> Load(ImageLoadArgs args)
    {
        _cts?.Cancel();
        CancellationTokenSource cts = _cts = new();
        ShowLoading(true);
        IImageLoadingStrategy strategy = Strategies[args.Data.Type];
        Sprite? sprite = null;
        try
        {
            sprite = await strategy.LoadAsync(args.Data, cts.Token);
        }
        catch (OperationCanceledException)
        {
            _log.Info("Image load cancelled.");
        }
        catch (Exception e)
        {
            _log.Error($"Image load failed ({args.Data.Type}, {args.Data.Path}, {args.Data.Data.Length}): {e.Message}");
        }
        if (cts.IsCancellationRequested)
        {
            if (strategy.IsOwnedByCaller)
                sprite?.Texture.Dispose();
            return default;
        }
        if (sprite != null)
        {
            _ownedSprite?.Texture.Dispose();
            _ownedSprite = strategy.IsOwnedByCaller ? sprite : null;
            TargetImage.Sprite = sprite;
        }
        ShowLoading(false);
        return sprite == null ? default : new(true, sprite.Size);
    }

    public void Hide() => TargetImage.Enabled = false;

    protected override void OnCreated() => TargetImage.Enabled &= HasSprite;

    protected override void OnDestroyed()
    {
        _cts?.Cancel();
        _ownedSprite?.Texture.Dispose();
    }

    bool HasSprite => TargetImage.Sprite != null;   // without a sprite, the image would appear as a white rectangle

    void ShowLoading(bool isLoading) => (TargetImage.Enabled, LoadingIndicator.Active) = (!isLoading && HasSprite, isLoading);
}
