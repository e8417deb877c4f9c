namespace Mirevale.Core.Values;

/// <summary>Lets a <see cref="TagCompound"/> store colours and vectors.</summary>
public static class TagEngineExtensions
{
    static readonly Color Magenta = new(1, 0, 1);

    /// <summary>Stores a colour in the form 0xRRGGBBAA.</summary>
    public static void SetColor(this TagCompound compound, string key, Color color)
    {
        compound.SetInt(key, Byte(color.R) << 24 | Byte(color.G) << 16 | Byte(color.B) << 8 | Byte(color.A));

        static int Byte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
    }

    public static Color GetColor(this TagCompound compound, string key, Color? defaultValue = null)
    {
        if (!compound.GetTag(key, out TagInt? tag))
            return defaultValue ?? Magenta;
        return new(Channel(24), Channel(16), Channel(8), Channel(0));

        float Channel(int shift) => (tag.Value >> shift & 255) / 255f;
    }

    public static void SetVector2(this TagCompound compound, string key, Vector2 vector) => compound.SetTag(key, new TagVector2(vector.X, vector.Y));

    public static Vector2 GetVector2(this TagCompound compound, string key, Vector2 defaultValue = default) =>
        compound.GetTag(key, out TagVector2? tag) ? new(tag.x, tag.y) : defaultValue;
}
