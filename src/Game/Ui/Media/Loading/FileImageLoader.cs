namespace Mirevale.Ui.Media.Loading;

sealed class FileImageLoader : IImageLoadingStrategy
{
    public bool IsOwnedByCaller => true;

    public async Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token)
    {
        if (!File.Exists(imageData.Path))
            throw new FileNotFoundException($"File not found: {imageData.Path}");
        byte[] bytes = await File.ReadAllBytesAsync(imageData.Path, token);
        return IImageLoadingStrategy.CreateSprite(await Worker.Run(() => Texture.DecodeForDisplay(bytes, GameCommon.MaxPictureSide)));
    }
}
