using SkiaSharp;

namespace Engine;

/// <summary>An image in premultiplied RGBA, with one byte per channel and the bottom row first. Whoever creates a texture must dispose of it.</summary>
public class Texture(int width, int height) : IDisposable, ISized
{
    const int MaxSide = 8192;   // supported by every GPU

    uint[]? _pixels;

    /// <summary>Pixels that are only needed on the GPU. They are freed after the upload.</summary>
    SKBitmap? _uploadOnly;

    public int Width => width;
    public int Height => height;

    /// <summary>Whether the texture tiles. Otherwise, only its edge pixels repeat.</summary>
    public bool Repeats;

    /// <summary>The pixels, row by row. Call Upload to show any changes.</summary>
    public uint[] Pixels => _pixels ??= new uint[width * height];
    public void Upload() => IsStale = true;

    long ISized.Size => (long)width * height * sizeof(uint);

    /// <summary>The copy on the GPU. Managed by the renderer.</summary>
    internal GlTexture? GpuTexture;
    internal bool IsStale = true;

    /// <summary>The number of calls to TextureAtlas.Tidy since the texture was last drawn. The renderer resets it to 0.</summary>
    internal int TidyCallsSinceDrawn;

    /// <summary>The non-empty parts, or null to draw the whole texture.</summary>
    internal CoveredRegion[]? CoveredRegions { get; private protected set; }

    /// <summary>The number of mipmap levels, each half the size of the previous one.</summary>
    internal virtual int MipLevelCount => 1 + int.Log2(Math.Max(width, height));

    /// <summary>Returns all changes since the last call.</summary>
    internal virtual IEnumerable<TexturePatch> TakeChanges()
    {
        IsStale = false;
        SKBitmap? bitmap = _uploadOnly;
        _uploadOnly = null;
        _pixels?.CopyTo((bitmap ??= SkiaExtensions.CreateBitmap(width, height)).GetRgbaPixels());
        return bitmap is null ? [] : [new(0, 0, bitmap.CreateMipmaps(MipLevelCount))];
    }

    public void Dispose()
    {
        GpuTexture?.Release();
        _uploadOnly?.Dispose();
        (GpuTexture, _uploadOnly, _pixels, IsStale) = (null, null, null, true);
    }

    /// <summary>Decodes a PNG, JPEG or similar. Returns null if it is broken or too large. Like all methods that read, write or resize images, this works on any thread.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file, int maxSide = MaxSide)
    {
        using SKBitmap? bitmap = Read(file, maxSide);
        if (bitmap is null)
            return null;
        var texture = new Texture(bitmap.Width, bitmap.Height);
        bitmap.GetRgbaPixels().CopyTo(texture.Pixels);
        return texture;
    }

    /// <summary>Decodes a file for display only: the pixels are uploaded to the GPU, and no copy stays in main memory.</summary>
    public static Texture? DecodeForDisplay(ReadOnlySpan<byte> file, int maxSide = MaxSide) =>
        Read(file, maxSide) is { } bitmap ? new(bitmap.Width, bitmap.Height) { _uploadOnly = bitmap } : null;

    public byte[] EncodePng() => Encode(SKEncodedImageFormat.Png, 100);
    public byte[] EncodeJpeg(int quality = 80) => Encode(SKEncodedImageFormat.Jpeg, quality);

    /// <summary>Returns a copy of part of the texture, measured from the bottom-left corner.</summary>
    public Texture Crop(int left, int bottom, int width, int height)
    {
        var cropped = new Texture(width, height);
        for (int y = 0; y < height; y++)
            Pixels.AsSpan((bottom + y) * Width + left, width).CopyTo(cropped.Pixels.AsSpan(y * width));
        return cropped;
    }

    public Texture Resize(int width, int height)
    {
        var resized = new Texture(width, height);
        Pixels.WithPixmap(Width, source => resized.Pixels.WithPixmap(width, target => source.ScalePixels(target, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear))));
        return resized;
    }

    static SKBitmap? Read(ReadOnlySpan<byte> file, int maxSide)
    {
        using SKData data = SKData.CreateCopy(file);
        using SKCodec? codec = SKCodec.Create(data);
        if (codec is null || codec.Info.Width > maxSide || codec.Info.Height > maxSide)
            return null;
        SKBitmap bitmap = SkiaExtensions.CreateBitmap(codec.Info.Width, codec.Info.Height);
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) == SKCodecResult.Success)
        {
            Flip(bitmap.GetRgbaPixels(), bitmap.Width);
            return bitmap;
        }
        bitmap.Dispose();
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
