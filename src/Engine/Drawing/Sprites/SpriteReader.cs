using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>Reads sprites and textures from SVG and bitmap files. Works on any thread.</summary>
static class SpriteReader
{
    const int PageSize = 1024, MipLevelCount = 3;   // pixels; mipmap levels

    static readonly ConcurrentDictionary<string, WeakReference<VectorSheet>> Sheets = [];
    static readonly ConditionalWeakTable<AssetFile, VectorSheet> PersistentSheets = [];
    static TextureAtlas _atlas = new(PageSize, MipLevelCount);

    /// <summary>
    /// Tidies the texture atlas. Pages unused for two scene changes are unloaded, so the menu's sprites stay loaded during a level, and vice versa.
    /// </summary>
    public static void Tidy() => _atlas.Tidy(unloadAfter: 4);

    static Sprite ReadVectorSprite(AssetFile file, string name)
    {
        VectorSheet sheet = GetSheet(file);
        VectorSheet.Entry entry = Find(sheet, name);
        SpriteInfo info = sheet.GetInfo(name);
        (int width, int height) = GetPixelSize(entry, info);
        Vector2 size = new(entry.View.Width, entry.View.Height), pivot = new(-entry.View.Left, entry.View.Bottom);
        return Pack(width, height, canvas => sheet.Draw(canvas, name, width, height), size, pivot, info, entry.Metadata);
    }

    static Sprite ReadBitmapSprite(AssetFile file, string name)
    {
        SKImage image = SKImage.FromEncodedData(file.Bytes) ?? throw UnreadableImage;
        var size = new Vector2(image.Width, image.Height);
        return Pack(image.Width, image.Height, canvas => canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default),
            size, size / 2, SpriteInfo.Of(SpriteInfo.ReadJson(file), name), ReadOnlyDictionary<string, string>.Empty);
    }

    static Sprite Pack(int width, int height, Action<SKCanvas> draw, Vector2 size, Vector2 pivot, SpriteInfo info, IReadOnlyDictionary<string, string> metadata)
    {
        if (info.Pivot is [var x, var y])
            pivot = new(x, y);
        return new(sprite => _atlas.Add(sprite, width, height, draw, sprite.IsPreloaded)) { Size = size, Pivot = pivot, Border = new(info.Border), Metadata = metadata };
    }

    static Texture ReadVectorTexture(AssetFile file, string name)
    {
        VectorSheet sheet = GetSheet(file);
        (int width, int height) = GetPixelSize(Find(sheet, name), sheet.GetInfo(name));
        var texture = new Texture(width, height);
        texture.Pixels.WithPixmap(width, pixmap => pixmap.Paint(canvas => sheet.Draw(canvas, name, width, height)));
        return texture;
    }

    static VectorSheet GetSheet(AssetFile file)
    {
        if (Assets.KeepsEverything)
            return PersistentSheets.GetValue(file, VectorSheet.Load);
        if (Sheets.TryGetValue(file.Path, out var reference) && reference.TryGetTarget(out VectorSheet? sheet))
            return sheet;
        sheet = VectorSheet.Load(file);
        Sheets[file.Path] = new(sheet);
        return sheet;
    }

    static VectorSheet.Entry Find(VectorSheet sheet, string name) => sheet.Find(name) ?? throw new FormatException($"There is no picture '{name}'.");

    static (int Width, int Height) GetPixelSize(VectorSheet.Entry entry, SpriteInfo info)
    {
        SKRect view = entry.View;
        return ((int)MathF.Ceiling(view.Width * info.Density / 100), (int)MathF.Ceiling(view.Height * info.Density / 100));
    }

    static FormatException UnreadableImage => new("The image can't be decoded.");

    [AtStart]
    static void Begin()
    {
        Sheets.Clear();
        _atlas = new(PageSize, MipLevelCount);
        Assets.AddReader(".svg", ReadVectorSprite, SvgReader.GetNames, isHeavy: true);
        Assets.AddReader(".svg", ReadVectorTexture, SvgReader.GetNames, isHeavy: true);
        foreach (string extension in new[] { ".png", ".jpg" })
        {
            Assets.AddReader(extension, ReadBitmapSprite, isHeavy: true);
            Assets.AddReader(extension, static (file, _) => Texture.Decode(file.Bytes) ?? throw UnreadableImage, isHeavy: true);
        }
    }
}
