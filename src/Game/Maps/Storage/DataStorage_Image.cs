namespace Mirevale.Maps.Storage;

/// <summary>An image, stored as a JPEG. If there's no image, the file is empty.</summary>
public sealed class DataStorage_Image(BinaryData value, string folderPath, string fileName) : DataStorage<BinaryData>(value, folderPath, fileName, "jpg"), IDisposable
{
    public const int JpegQuality = 80;

    byte[] _decodedData = [];
    Texture? _texture;

    public bool IsEmpty => Value.Data.Length == 0;

    /// <summary>The decoded image, or null if it's empty or damaged. Decoded on first use.</summary>
    public Texture? Texture
    {
        get
        {
            if (_decodedData == Value.Data)
                return _texture;
            _texture?.Dispose();
            _decodedData = Value.Data;
            return _texture = IsEmpty ? null : Texture.Decode(_decodedData, GameCommon.MaxPictureSide);
        }
    }

    /// <summary>Replaces the image. Null removes it.</summary>
    public void Set(Texture? image)
    {
        LoadFromBytes(image?.EncodeJpeg(JpegQuality) ?? []);
        SetDirty(true);
    }

    public override byte[] SerializeToBytes() => [.. Value.Data];

    /// <summary>Replaces the image. If it hasn't changed, keeps the decoded texture, which may be on screen.</summary>
    public override void LoadFromBytes(byte[] bytes)
    {
        if (!bytes.AsSpan().SequenceEqual(Value.Data))
            Value.SetDataWithCopying(bytes);
    }

    public void Dispose() => _texture?.Dispose();
}
