using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class TextureTests
{
    static readonly uint Red = new Color(1, 0, 0).Packed, Green = new Color(0, 1, 0).Packed, HalfRed = 0x80000080;

    /// <summary>Creates a texture that is red at the bottom, green at the top, and half-transparent in the top right corner.</summary>
    static Texture CreateFlag()
    {
        var flag = new Texture(4, 2);
        flag.Pixels.AsSpan(0, 4).Fill(Red);
        flag.Pixels.AsSpan(4).Fill(Green);
        flag.Pixels[7] = HalfRed;
        return flag;
    }

    [Fact]
    public void Image_files_keep_orientation_and_transparency()
    {
        Texture decoded = Texture.Decode(CreateFlag().EncodePng())!;
        Assert.Equal((4, 2), (decoded.Width, decoded.Height));
        Assert.Equal(CreateFlag().Pixels, decoded.Pixels);
        Assert.Equal(CreateFlag().Pixels, Texture.DecodeForDisplay(CreateFlag().EncodePng())!.TakeChanges().Single().Mipmaps[0].GetRgbaPixels());
        Texture jpeg = Texture.Decode(CreateFlag().Resize(64, 32).EncodeJpeg())!;
        Assert.True(jpeg.Pixels[0] is var bottomLeft && (bottomLeft & 255) > 200 && (bottomLeft >> 8 & 255) < 60);
    }

    [Fact]
    public void Broken_image_files_decode_to_null()
    {
        byte[] file = CreateFlag().Resize(64, 64).EncodePng();
        Assert.Null(Texture.Decode(file.AsSpan(0, file.Length / 2)));
        Assert.Null(Texture.Decode([]));
        Assert.Null(Texture.Decode("no picture"u8));
    }

    /// <summary>Uses a picture of a hill with a half-transparent edge.</summary>
    [Fact]
    public void Covered_regions_contain_each_visible_pixel_once_and_only_solid_ones_are_opaque()
    {
        using SKBitmap hill = SkiaExtensions.CreateBitmap(300, 200);
        for (int i = 0; i < 300 * 200; i++)
            hill.GetRgbaPixels()[i] = (i / 300 - 100 - 80 * MathF.Sin(i % 300 / 40f)) switch { > 1 => 0, < -1 => Red, _ => HalfRed };
        CoveredRegion[] regions = CoveredRegion.FindIn(hill);
        int coveredPixels = 0;
        for (int i = 0; i < 300 * 200; i++)
        {
            Vector2 point = new((i % 300 + 0.5f) / 300, (i / 300 + 0.5f) / 200);
            CoveredRegion[] matches = [.. regions.Where(region => region.Area.Contains(point))];
            Assert.True(matches is [var only] ? !only.IsOpaque || hill.GetRgbaPixels()[i] == Red : matches is [] && hill.GetRgbaPixels()[i] == 0);
            coveredPixels += matches.Length;
        }
        Assert.InRange(coveredPixels, 0, 300 * 200 * 4 / 5);
        Assert.Contains(regions, static region => region.IsOpaque);
    }

    [Fact]
    public void Crop_starts_at_the_bottom_left()
    {
        Assert.Equal([Green, HalfRed], CreateFlag().Crop(2, 1, 2, 1).Pixels);
        Texture larger = CreateFlag().Resize(8, 4);
        Assert.Equal([Red, Green], new[] { larger.Pixels[0], larger.Pixels[^8] });
    }
}
