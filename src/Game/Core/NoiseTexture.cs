namespace Mirevale.Core;

/// <summary>Creates a seamless greyscale noise texture for shaders.</summary>
static class NoiseTexture
{
    const int Size = 256;   // pixels
    const int NoiseCellsPerSide = 16;

    static uint[]? _pixels;   // cached across game restarts

    public static Texture Create()
    {
        var texture = new Texture(Size, Size) { Repeats = true };
        (_pixels ??= GeneratePixels()).CopyTo(texture.Pixels, 0);
        return texture;
    }

    /// <summary>Generates the noise on all cores because the player is waiting for the menu.</summary>
    static uint[] GeneratePixels()
    {
        uint[] pixels = new uint[Size * Size];
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
                pixels[y * Size + x] = ToGreyPixel(SampleTileable(x / (float)Size, y / (float)Size));
        });
        return pixels;
    }

    static uint ToGreyPixel(float brightness) => 0xFF000000 | (uint)(255 * brightness) * 0x010101;

    /// <summary>Blends the noise with copies shifted by one tile, so that opposite edges match. Then restores the contrast lost by blending.</summary>
    static float SampleTileable(float x, float y)
    {
        float sum = 0, squaredWeights = 0;
        for (int column = 0; column <= 1; column++)
            for (int row = 0; row <= 1; row++)
            {
                float weight = (column == 0 ? 1 - x : x) * (row == 0 ? 1 - y : y);
                sum += weight * (Noise.Sample((x - column) * NoiseCellsPerSide, (y - row) * NoiseCellsPerSide) - 0.5f);
                squaredWeights += weight * weight;
            }
        return Math.Clamp(0.5f + sum / MathF.Sqrt(squaredWeights), 0, 1);
    }
}
