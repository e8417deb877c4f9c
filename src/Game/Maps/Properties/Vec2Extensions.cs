namespace Mirevale.Maps.Properties;

public static class Vec2Extensions
{
    public static Vector2 ToVector2(this Vec2 v) => new(v.x, v.y);
}
