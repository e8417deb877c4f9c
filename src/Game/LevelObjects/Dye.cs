namespace Mirevale.LevelObjects;

/// <summary>Tints objects in the colours players choose for them in the map editor.</summary>
static class Dye
{
    const float CoverageFactor = 5;   // a tint of 1/5 strength already hides the base colour completely

    /// <summary>Tints the base colour. A white tint leaves it unchanged, and a strong tint replaces it completely.</summary>
    public static Color Apply(Color baseColor, Color tint)
    {
        float strength = 1 - MathF.Min(tint.R, MathF.Min(tint.G, tint.B));
        return Color.Lerp(baseColor, Color.White, MathF.Min(1, CoverageFactor * strength)) * tint;
    }
}
