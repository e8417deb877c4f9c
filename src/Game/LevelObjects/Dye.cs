namespace Mirevale.LevelObjects;

/// <summary>Applies the colours players choose for objects on their maps.</summary>
static class Dye
{
    const float CoverageFactor = 5;   // tints of at least 1/5 strength hide the base colour completely

    /// <summary>Tints the base colour. White leaves it unchanged, and strong tints hide it completely.</summary>
    public static Color Apply(Color baseColor, Color tint)
    {
        float strength = 1 - MathF.Min(tint.R, MathF.Min(tint.G, tint.B));
        return Color.Lerp(baseColor, Color.White, MathF.Min(1, CoverageFactor * strength)) * tint;
    }
}
