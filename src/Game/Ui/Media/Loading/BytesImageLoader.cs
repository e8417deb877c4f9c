namespace Mirevale.Ui.Media.Loading;

/// <summary>The same bytes are the same picture, for all who show it.</summary>
sealed class BytesImageLoader : IImageLoadingStrategy
{
    readonly Dictionary<uint, Sprite> _texturesCache = [];

    public bool IsOwned => false;

    public Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token)
    {
        uint sum = CRC32.ComputeChecksum(imageData.Data);
        if (!_texturesCache.TryGetValue(sum, out Sprite? picture))
            _texturesCache[sum] = picture = IImageLoadingStrategy.Whole(Texture.Decode(imageData.Data, GameCommon.MaxPictureSide));
        return Task.FromResult(picture);
    }
}
