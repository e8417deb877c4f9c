namespace Mirevale.Maps.Storage;

/// <summary>A picture, or a place for one: a file without any bytes.</summary>
public sealed class DataStorage_Image(BinaryData value, string folderPath, string fileName) : DataStorage<BinaryData>(value, folderPath, fileName, "jpg"), IDisposable
{
    public const int Quality = 80;

    byte[] _decoded = [];
    Texture? _texture;

    public bool IsEmpty => Value.Data.Length == 0;

    /// <summary>Decoded when it is first asked for. Null without a picture, and for one that is broken.</summary>
    public Texture? Texture
    {
        get
        {
            if (_decoded == Value.Data)
                return _texture;
            _texture?.Dispose();
            _decoded = Value.Data;
            return _texture = IsEmpty ? null : Texture.Decode(_decoded, GameCommon.MaxPictureSide);
        }
    }

    /// <summary>Null leaves the place empty.</summary>
    public void Set(Texture? picture)
    {
        LoadFromBytes(picture?.EncodeJpeg(Quality) ?? []);
        SetDirty(true);
    }

    public override byte[] SerializeToBytes() => [.. Value.Data];

    /// <summary>The same picture again leaves the decoded one to whoever shows it.</summary>
    public override void LoadFromBytes(byte[] bytes)
    {
        if (!bytes.AsSpan().SequenceEqual(Value.Data))
            Value.SetDataWithCopying(bytes);
    }

    public void Dispose() => _texture?.Dispose();
}
