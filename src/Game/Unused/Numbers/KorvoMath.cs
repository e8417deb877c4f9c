namespace Mirevale.Unused.Numbers;

public static class KorvoMath
{
    /// <summary>Returns the part of a vector that points in the direction of another one.</summary>
    public static Vector2 Project(Vector2 vector, Vector2 onNormal) =>
        onNormal == default ? default : onNormal * (Vector2.Dot(vector, onNormal) / onNormal.LengthSquared());
}
