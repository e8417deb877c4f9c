namespace Mirevale.Core;

/// <summary>Grey clouds for shaders, without a seam where the picture starts over.</summary>
static class NoiseTexture
{
    const int Size = 256;
    const int CloudsAcross = 16;

    /// <summary>Drawn once, however often the game starts anew.</summary>
    static readonly uint[] Clouds = [.. Enumerable.Range(0, Size * Size).Select(static i => Grey(At(i % Size / (float)Size, i / Size / (float)Size)))];

    public static Texture Make()
    {
        var texture = new Texture(Size, Size) { Repeats = true };
        Clouds.CopyTo(texture.Pixels, 0);
        return texture;
    }

    static uint Grey(float light) => 0xFF000000 | (uint)(255 * light) * 0x010101;

    /// <summary>Each edge fades into what lies beyond the opposite one. Mixing takes contrast away, the division gives it back.</summary>
    static float At(float x, float y)
    {
        float mixed = 0, strength = 0;
        for (int column = 0; column <= 1; column++)
            for (int row = 0; row <= 1; row++)
            {
                float share = (column == 0 ? 1 - x : x) * (row == 0 ? 1 - y : y);
                mixed += share * (Noise.At((x - column) * CloudsAcross, (y - row) * CloudsAcross) - 0.5f);
                strength += share * share;
            }
        return Math.Clamp(0.5f + mixed / MathF.Sqrt(strength), 0, 1);
    }
}
