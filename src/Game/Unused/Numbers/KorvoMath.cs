namespace Mirevale.Unused.Numbers;

public static class KorvoMath
{
    /// <summary>The part of the vector that points along the other one.</summary>
    public static Vector2 Project(Vector2 vector, Vector2 onNormal) =>
        onNormal == default ? default : onNormal * (Vector2.Dot(vector, onNormal) / onNormal.LengthSquared());
}
