namespace Mirevale.Core;

/// <summary>Grey clouds for shaders, without a seam where the picture starts over.</summary>
static class NoiseTexture
{
    const int Size = 256;
    const int NoiseCells = 16;

    /// <summary>Drawn once, however often the game starts anew.</summary>
    static uint[]? _pixels;

    public static Texture Create()
    {
        var texture = new Texture(Size, Size) { Repeats = true };
        (_pixels ??= GeneratePixels()).CopyTo(texture.Pixels, 0);
        return texture;
    }

    /// <summary>Several cores draw: the player waits for his menu.</summary>
    static uint[] GeneratePixels()
    {
        uint[] pixels = new uint[Size * Size];
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
                pixels[y * Size + x] = Grey(SampleTileable(x / (float)Size, y / (float)Size));
        });
        return pixels;
    }

    static uint Grey(float light) => 0xFF000000 | (uint)(255 * light) * 0x010101;

    /// <summary>Each edge fades into what lies beyond the opposite one. Mixing takes contrast away, the division gives it back.</summary>
    static float SampleTileable(float x, float y)
    {
        float mixed = 0, strength = 0;
        for (int column = 0; column <= 1; column++)
            for (int row = 0; row <= 1; row++)
            {
                float weight = (column == 0 ? 1 - x : x) * (row == 0 ? 1 - y : y);
                mixed += weight * (Noise.At((x - column) * NoiseCells, (y - row) * NoiseCells) - 0.5f);
                strength += weight * weight;
            }
        return Math.Clamp(0.5f + mixed / MathF.Sqrt(strength), 0, 1);
    }
}
