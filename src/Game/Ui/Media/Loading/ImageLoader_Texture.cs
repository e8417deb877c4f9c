namespace Mirevale.Ui.Media.Loading;

sealed class ImageLoader_Texture : IImageLoadingStrategy
{
    public bool IsOwnedByCaller => false;

    public Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token) => Task.FromResult(IImageLoadingStrategy.CreateSprite((Texture)imageData.CustomData!));
}
