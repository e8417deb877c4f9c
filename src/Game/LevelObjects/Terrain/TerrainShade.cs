namespace Mirevale.LevelObjects.Terrain;

/// <summary>Lets the ground get darker the farther it is from where one can stand.</summary>
static class TerrainShade
{
    /// <summary>In metres.</summary>
    const float FadeDepth = 4, PixelSize = 0.5f;

    /// <summary>A little of the earth's pebbles is seen at any depth.</summary>
    const float MaxOpacity = 0.72f;

    static readonly Color DeepColor = Color.Parse("#33244D");

    /// <summary>A few blurred pixels for the whole of it.</summary>
    public static Texture CreateTexture(Box area, List<TurfRun> runs)
    {
        int width = GetPixelCount(area.Size.X), height = GetPixelCount(area.Size.Y);
        var shade = new Texture(width, height);
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                Vector2 point = area.Low + area.Size * new Vector2((x + 0.5f) / width, (y + 0.5f) / height);
                shade.Pixels[y * width + x] = GetShade(GetDepth(point, runs));
            }
        }
        shade.Upload();
        return shade;
    }

    static float GetDepth(Vector2 point, List<TurfRun> runs)
    {
        float depth = FadeDepth;
        foreach (TurfRun run in runs)
            depth = MathF.Min(depth, run.DistanceTo(point));
        return depth;
    }

    static uint GetShade(float depth)
    {
        float opacity = MaxOpacity * depth / FadeDepth;
        return new Color(DeepColor.R * opacity, DeepColor.G * opacity, DeepColor.B * opacity, opacity).Packed;   // premultiplied, as textures are
    }

    static int GetPixelCount(float length) => Math.Clamp((int)MathF.Ceiling(length / PixelSize), 1, 2048);
}
