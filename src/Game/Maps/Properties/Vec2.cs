namespace Mirevale.Maps.Properties;

/// <summary>A position or offset set by the player.</summary>
public readonly record struct Vec2(float x, float y)
{
    public static Vec2 zero => default;

    public static Vec2 Clamp(Vec2 value, Vec2 min, Vec2 max) => new(Math.Clamp(value.x, min.x, max.x), Math.Clamp(value.y, min.y, max.y));

    public override string ToString() => $"({x:F2};{y:F2})";
}
