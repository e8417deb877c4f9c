namespace Tolvar.Shared;

public enum ImageDataType { File, URL, Bytes, SpriteFromAtlas, Texture2D }
