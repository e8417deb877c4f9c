using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>An image, or where to find it.</summary>
public class ImageData
{
    public ImageDataType Type;

    /// <summary>A file, URL or sprite, depending on <see cref="Type"/>.</summary>
    public string Path = "None";

    [JsonProperty]
    byte[] _data = [];

    /// <summary>The texture, if <see cref="Type"/> is <see cref="ImageDataType.Texture2D"/>.</summary>
    [JsonIgnore]
    public object? CustomData;

    public ImageData()
    {
    }

    public ImageData(ImageData other) => CopyDataFrom(other);

    /// <summary>The image's bytes. This is the internal array, not a copy.</summary>
    [JsonIgnore]
    public byte[] Data => _data;

    public static ImageData FromFile(string path) => new() { Type = ImageDataType.File, Path = path };

    public static ImageData FromURL(string url) => new() { Type = ImageDataType.URL, Path = url };

    public static ImageData FromSprite(string spritePath) => new() { Type = ImageDataType.SpriteFromAtlas, Path = spritePath };

    public static ImageData FromBytes(byte[] data) => new() { Type = ImageDataType.Bytes, _data = [.. data] };

    public static ImageData FromTexture2D(object customData) => new() { Type = ImageDataType.Texture2D, CustomData = customData };

    /// <summary>Copies everything except <see cref="CustomData"/>.</summary>
    public void CopyDataFrom(ImageData data)
    {
        Type = data.Type;
        Path = data.Path;
        SetDataWithCopying(data._data);
    }

    public void SetDataWithCopying(byte[] other) => _data = [.. other];

    /// <summary>Forgets the path if it could be a file. JSON comes from servers and other players' maps, which mustn't open files on this computer. On Windows, opening one on a network drive would even reveal the player's password hash.</summary>
    [OnDeserialized]
    void ForgetFile(StreamingContext _)
    {
        if (Type == ImageDataType.File)
            Path = "None";
    }
}
