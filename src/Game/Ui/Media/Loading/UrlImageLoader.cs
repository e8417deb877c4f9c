using Mirevale.Data.Downloads;

namespace Mirevale.Ui.Media.Loading;

/// <summary>Downloads each image once, then loads it from the cache on disk.</summary>
sealed class UrlImageLoader : IImageLoadingStrategy
{
    public bool IsOwnedByCaller => true;

    public async Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token)
    {
        CachedResult<Texture> result = await CachedDownloader.GetTextureAsync(imageData.Path, int.MaxValue, token);
        token.ThrowIfCancellationRequested();
        return result.Success ? IImageLoadingStrategy.CreateSprite(result.Value) : throw new IOException($"Download failed: {result.Error}");
    }
}
