namespace Mirevale.Core.Numbers;

public static class MExt
{
    /// <summary>Wraps text in a colour tag. Ignores the colour's alpha.</summary>
    public static string Color(this string text, Color color) => $"<color={color with { A = 1 }}>{text}</color>";

    public static string SizePercent(this string text, int percent) => $"<size={percent}%>{text}</size>";

    /// <summary>Rotates a vector by 90 degrees.</summary>
    public static Vector2 Perpendicular(this Vector2 v, bool clockwise) => clockwise ? new(v.Y, -v.X) : new(-v.Y, v.X);
}
