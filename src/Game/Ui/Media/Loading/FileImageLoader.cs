namespace Mirevale.Ui.Media.Loading;

sealed class FileImageLoader : IImageLoadingStrategy
{
    public bool IsOwned => true;

    public async Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token)
    {
        if (!File.Exists(imageData.Path))
            throw new FileNotFoundException($"File not found: {imageData.Path}");
        byte[] bytes = await File.ReadAllBytesAsync(imageData.Path, token);
        return IImageLoadingStrategy.Whole(await Worker.Run(() => Texture.DecodeForDisplay(bytes, GameCommon.MaxPictureSide)));
    }
}
