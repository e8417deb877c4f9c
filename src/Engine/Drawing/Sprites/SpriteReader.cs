using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>Reads sprites and textures from vector drawings and pictures. Any thread.</summary>
static class SpriteReader
{
    const int PageSize = 1024, Levels = 3;

    static readonly ConcurrentDictionary<string, WeakReference<DrawnSheet>> Sheets = [];
    static readonly ConditionalWeakTable<AssetFile, DrawnSheet> KeptSheets = [];
    static Pages _pages = new(PageSize, Levels);

    /// <summary>For two calls in each change of scenes: the menu's pictures stay through a level, and a level's through the menu.</summary>
    public static void Tidy() => _pages.Tidy(calls: 4);

    static Sprite ReadDrawing(AssetFile file, string name)
    {
        DrawnSheet sheet = Sheet(file);
        DrawnSheet.Figure figure = Find(sheet, name);
        SpriteInfo info = sheet.InfoOf(name);
        (int width, int height) = PixelsOf(figure, info);
        Vector2 size = new(figure.View.Width, figure.View.Height), pivot = new(-figure.View.Left, figure.View.Bottom);
        return Pack(width, height, canvas => sheet.Draw(canvas, name, width, height), size, pivot, info, figure.Notes);
    }

    static Sprite ReadPicture(AssetFile file, string name)
    {
        SKImage picture = SKImage.FromEncodedData(file.Bytes) ?? throw Broken;
        var size = new Vector2(picture.Width, picture.Height);
        return Pack(picture.Width, picture.Height, canvas => canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default),
            size, size / 2, SpriteInfo.Of(SpriteInfo.Beside(file), name), ReadOnlyDictionary<string, string>.Empty);
    }

    static Sprite Pack(int width, int height, Action<SKCanvas> draw, Vector2 size, Vector2 pivot, SpriteInfo info, IReadOnlyDictionary<string, string> notes)
    {
        if (info.Pivot is [var x, var y])
            pivot = new(x, y);
        return new(sprite => _pages.Add(sprite, width, height, draw, sprite.IsDrawnAhead)) { Size = size, Pivot = pivot, Border = new(info.Border), Notes = notes };
    }

    static Texture ReadDrawingAlone(AssetFile file, string name)
    {
        DrawnSheet sheet = Sheet(file);
        (int width, int height) = PixelsOf(Find(sheet, name), sheet.InfoOf(name));
        var texture = new Texture(width, height);
        texture.Pixels.AsPixmap(width, pixmap => pixmap.Paint(canvas => sheet.Draw(canvas, name, width, height)));
        return texture;
    }

    static DrawnSheet Sheet(AssetFile file)
    {
        if (Assets.KeepsAll)
            return KeptSheets.GetValue(file, DrawnSheet.Of);
        if (Sheets.TryGetValue(file.Path, out var known) && known.TryGetTarget(out DrawnSheet? sheet))
            return sheet;
        sheet = DrawnSheet.Of(file);
        Sheets[file.Path] = new(sheet);
        return sheet;
    }

    static DrawnSheet.Figure Find(DrawnSheet sheet, string name) => sheet.Find(name) ?? throw new FormatException($"There is no picture '{name}'.");

    static (int Width, int Height) PixelsOf(DrawnSheet.Figure figure, SpriteInfo info)
    {
        SKRect view = figure.View;
        return ((int)MathF.Ceiling(view.Width * info.Density / 100), (int)MathF.Ceiling(view.Height * info.Density / 100));
    }

    static FormatException Broken => new("This is no picture that can be read.");

    [AtStart]
    static void Begin()
    {
        Sheets.Clear();
        _pages = new(PageSize, Levels);
        Assets.AddReader(".svg", ReadDrawing, SvgReader.NamesIn, heavy: true);
        Assets.AddReader(".svg", ReadDrawingAlone, SvgReader.NamesIn, heavy: true);
        foreach (string ending in new[] { ".png", ".jpg" })
        {
            Assets.AddReader(ending, ReadPicture, heavy: true);
            Assets.AddReader(ending, static (file, _) => Texture.Decode(file.Bytes) ?? throw Broken, heavy: true);
        }
    }
}
