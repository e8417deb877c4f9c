using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public class TextureTests
{
    static readonly uint Red = new Color(1, 0, 0).Packed, Green = new Color(0, 1, 0).Packed, Half = 0x80000080;

    /// <summary>Red below, green above, half clear in the top right corner.</summary>
    static Texture Flag()
    {
        var flag = new Texture(4, 2);
        flag.Pixels.AsSpan(0, 4).Fill(Red);
        flag.Pixels.AsSpan(4).Fill(Green);
        flag.Pixels[7] = Half;
        return flag;
    }

    [Fact]
    public void Files_keep_what_is_up_and_what_is_clear()
    {
        Texture read = Texture.Decode(Flag().EncodePng())!;
        Assert.Equal((4, 2), (read.Width, read.Height));
        Assert.Equal(Flag().Pixels, read.Pixels);
        Assert.Equal(Flag().Pixels, Texture.DecodeForDisplay(Flag().EncodePng())!.TakeChanges().Single().Levels[0].RgbaPixels());
        Texture jpeg = Texture.Decode(Flag().Resize(64, 32).EncodeJpeg())!;
        Assert.True(jpeg.Pixels[0] is var low && (low & 255) > 200 && (low >> 8 & 255) < 60);
    }

    [Fact]
    public void Broken_files_are_null()
    {
        byte[] file = Flag().Resize(64, 64).EncodePng();
        Assert.Null(Texture.Decode(file.AsSpan(0, file.Length / 2)));
        Assert.Null(Texture.Decode([]));
        Assert.Null(Texture.Decode("no picture"u8));
    }

    /// <summary>A half clear hill, whose outline lies anywhere.</summary>
    [Fact]
    public void All_that_can_be_seen_of_a_large_picture_is_covered_once_and_only_what_is_solid_hides()
    {
        using SKBitmap hill = SkiaExtensions.CreateBitmap(300, 200);
        for (int i = 0; i < 300 * 200; i++)
            hill.RgbaPixels()[i] = (i / 300 - 100 - 80 * MathF.Sin(i % 300 / 40f)) switch { > 1 => 0, < -1 => Red, _ => Half };
        CoveredRegion[] covers = CoveredRegion.FindIn(hill);
        int drawn = 0;
        for (int i = 0; i < 300 * 200; i++)
        {
            Vector2 at = new((i % 300 + 0.5f) / 300, (i / 300 + 0.5f) / 200);
            CoveredRegion[] here = [.. covers.Where(cover => cover.Area.Contains(at))];
            Assert.True(here is [var only] ? !only.IsOpaque || hill.RgbaPixels()[i] == Red : here is [] && hill.RgbaPixels()[i] == 0);
            drawn += here.Length;
        }
        Assert.InRange(drawn, 0, 300 * 200 * 4 / 5);
        Assert.Contains(covers, static cover => cover.IsOpaque);
    }

    [Fact]
    public void Parts_are_counted_from_the_bottom_left()
    {
        Assert.Equal([Green, Half], Flag().Crop(2, 1, 2, 1).Pixels);
        Texture larger = Flag().Resize(8, 4);
        Assert.Equal([Red, Green], new[] { larger.Pixels[0], larger.Pixels[^8] });
    }
}
