using Mirevale.Data.Downloads;

namespace Mirevale.Ui.Media.Loading;

/// <summary>Each address is asked once; then the picture lies on this device.</summary>
sealed class UrlImageLoader : IImageLoadingStrategy
{
    public bool IsOwnedByCaller => true;

    public async Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token)
    {
        CachedResult<Texture> answer = await CachedDownloader.GetTextureAsync(imageData.Path, int.MaxValue, token);
        token.ThrowIfCancellationRequested();
        return answer.Success ? IImageLoadingStrategy.CreateSprite(answer.Value) : throw new IOException($"Download failed: {answer.Error}");
    }
}
