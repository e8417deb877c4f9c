namespace Mirevale.LevelObjects.Terrain;

/// <summary>Creates textures that make the ground darker the farther it is from where figures can stand.</summary>
static class TerrainShade
{
    const float FadeDepth = 4, PixelSize = 0.5f;   // metres
    const float MaxOpacity = 0.72f;   // keeps the earth's texture slightly visible at any depth

    static readonly Color DeepColor = Color.Parse("#33244D");

    /// <summary>Creates a low-resolution texture that covers the whole area.</summary>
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
        return new Color(DeepColor.R * opacity, DeepColor.G * opacity, DeepColor.B * opacity, opacity).Packed;   // premultiplied, like all textures
    }

    static int GetPixelCount(float length) => Math.Clamp((int)MathF.Ceiling(length / PixelSize), 1, 2048);
}
