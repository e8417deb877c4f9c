namespace Mirevale.LevelObjects;

/// <summary>Colours things as players wish.</summary>
static class Dye
{
    /// <summary>So much more than its own strength a colour covers.</summary>
    const float CoverageFactor = 5;

    /// <summary>White leaves a thing as it is by nature; nothing of that shines through a strong colour.</summary>
    public static Color Apply(Color baseColor, Color color)
    {
        float strength = 1 - MathF.Min(color.R, MathF.Min(color.G, color.B));
        return Color.Lerp(baseColor, Color.White, MathF.Min(1, CoverageFactor * strength)) * color;
    }
}
