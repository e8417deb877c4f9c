namespace Mirevale.Ui.Media.Loading;

/// <summary>Decodes images from memory. Identical data shares one sprite.</summary>
sealed class BytesImageLoader : IImageLoadingStrategy
{
    readonly Dictionary<uint, Sprite> _texturesCache = [];

    public bool IsOwnedByCaller => false;

    public Task<Sprite> LoadAsync(ImageData imageData, CancellationToken token)
    {
        uint checksum = CRC32.ComputeChecksum(imageData.Data);
        if (!_texturesCache.TryGetValue(checksum, out Sprite? sprite))
            _texturesCache[checksum] = sprite = IImageLoadingStrategy.CreateSprite(Texture.Decode(imageData.Data, GameCommon.MaxPictureSide));
        return Task.FromResult(sprite);
    }
}
