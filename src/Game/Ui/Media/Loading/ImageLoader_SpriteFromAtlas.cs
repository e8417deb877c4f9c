namespace Mirevale.Ui.Media.Loading;

sealed class ImageLoader_SpriteFromAtlas : IImageLoadingStrategy
{
    public bool IsOwnedByCaller => false;

    public Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token) =>
        Task.FromResult(Assets.Get<Sprite>(imageData.Path) ?? throw new FileNotFoundException($"There is no sprite '{imageData.Path}'."));
}
