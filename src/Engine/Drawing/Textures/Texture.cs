using SkiaSharp;

namespace Engine;

/// <summary>Pixels that can be drawn. Rows start at the bottom; four bytes a pixel, red first, colours premultiplied. Whoever makes a texture disposes it.</summary>
public class Texture(int width, int height) : IDisposable, ISized
{
    /// <summary>What every graphics card takes.</summary>
    const int MaxSide = 8192;

    uint[]? _pixels;

    /// <summary>Pixels on their way to the graphics card, which nobody else gets.</summary>
    SKBitmap? _uploadOnly;

    public int Width => width;
    public int Height => height;

    /// <summary>Beyond its edges it starts over; else the edge goes on.</summary>
    public bool Repeats;

    /// <summary>Row after row. What is written shows after Upload.</summary>
    public uint[] Pixels => _pixels ??= new uint[width * height];
    public void Upload() => IsStale = true;

    long ISized.Size => (long)width * height * sizeof(uint);

    /// <summary>Set by the painter, which keeps its copy here.</summary>
    internal GlTexture? GpuTexture;
    internal bool IsStale = true;

    /// <summary>Counted by whoever wants to know; the painter sets it to 0 whenever it draws with the texture.</summary>
    internal int UnusedCount;

    /// <summary>Where there is something in it; null if all of it is drawn.</summary>
    internal CoveredRegion[]? CoveredRegions { get; private protected set; }

    /// <summary>How many sizes of itself it brings along, each half the last.</summary>
    internal virtual int Levels => 1 + int.Log2(Math.Max(width, height));

    /// <summary>What has changed since the last call.</summary>
    internal virtual IEnumerable<Patch> TakeChanges()
    {
        IsStale = false;
        SKBitmap? whole = _uploadOnly;
        _uploadOnly = null;
        _pixels?.CopyTo((whole ??= SkiaExtensions.CreateBitmap(width, height)).RgbaPixels());
        return whole is null ? [] : [new(0, 0, whole.CreateMipmaps(Levels))];
    }

    public void Dispose()
    {
        GpuTexture?.Release();
        _uploadOnly?.Dispose();
        (GpuTexture, _uploadOnly, _pixels, IsStale) = (null, null, null, true);
    }

    /// <summary>A PNG or JPEG file; null if it is broken or too large. Like all that reads, writes or resizes pictures it may run on any thread.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file, int maxSide = MaxSide)
    {
        using SKBitmap? picture = Read(file, maxSide);
        if (picture is null)
            return null;
        var texture = new Texture(picture.Width, picture.Height);
        picture.RgbaPixels().CopyTo(texture.Pixels);
        return texture;
    }

    /// <summary>The same for a picture that is only shown: the graphics card gets its pixels, and no copy stays here.</summary>
    public static Texture? DecodeForDisplay(ReadOnlySpan<byte> file, int maxSide = MaxSide) =>
        Read(file, maxSide) is { } picture ? new(picture.Width, picture.Height) { _uploadOnly = picture } : null;

    public byte[] EncodePng() => Encode(SKEncodedImageFormat.Png, 100);
    public byte[] EncodeJpeg(int quality = 80) => Encode(SKEncodedImageFormat.Jpeg, quality);

    /// <summary>A part of it, counted from the bottom-left corner.</summary>
    public Texture Crop(int left, int bottom, int width, int height)
    {
        var part = new Texture(width, height);
        for (int y = 0; y < height; y++)
            Pixels.AsSpan((bottom + y) * Width + left, width).CopyTo(part.Pixels.AsSpan(y * width));
        return part;
    }

    public Texture Resize(int width, int height)
    {
        var other = new Texture(width, height);
        Pixels.WithPixmap(Width, from => other.Pixels.WithPixmap(width, to => from.ScalePixels(to, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))));
        return other;
    }

    static SKBitmap? Read(ReadOnlySpan<byte> file, int maxSide)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec is null || codec.Info.Width > maxSide || codec.Info.Height > maxSide)
            return null;
        SKBitmap picture = SkiaExtensions.CreateBitmap(codec.Info.Width, codec.Info.Height);
        if (codec.GetPixels(picture.Info, picture.GetPixels()) == SKCodecResult.Success)
        {
            Flip(picture.RgbaPixels(), picture.Width);
            return picture;
        }
        picture.Dispose();
        return null;
    }

    byte[] Encode(SKEncodedImageFormat format, int quality)
    {
        uint[] upright = [.. Pixels];
        Flip(upright, width);
        byte[] file = [];
        upright.WithPixmap(width, p =>
        {
            using SKData? data = p.Encode(format, quality);
            file = data!.ToArray();
        });
        return file;
    }

    internal static void Flip(Span<uint> pixels, int width)
    {
        uint[] row = new uint[width];
        for (int a = 0, b = pixels.Length - width; a < b; a += width, b -= width)
        {
            Span<uint> low = pixels.Slice(a, width), high = pixels.Slice(b, width);
            low.CopyTo(row);
            high.CopyTo(low);
            row.CopyTo(high);
        }
    }
}
