namespace Mirevale.LevelObjects;

/// <summary>Colours things as players wish.</summary>
static class Dye
{
    /// <summary>So much more than its own strength a colour covers.</summary>
    const float Covering = 5;

    /// <summary>White leaves a thing as it is by nature; nothing of that shines through a strong colour.</summary>
    public static Color On(Color nature, Color color)
    {
        float strength = 1 - MathF.Min(color.R, MathF.Min(color.G, color.B));
        return Color.Lerp(nature, Color.White, MathF.Min(1, Covering * strength)) * color;
    }
}
