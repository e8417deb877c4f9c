namespace Mirevale.Ui.Media.Loading;

sealed class ImageLoader_Texture : IImageLoadingStrategy
{
    public bool IsOwned => false;

    public Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token) => Task.FromResult(IImageLoadingStrategy.Whole((Texture)imageData.CustomData!));
}
