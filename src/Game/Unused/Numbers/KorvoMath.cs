namespace Mirevale.Unused.Numbers;

public static class KorvoMath
{
    /// <summary>Projects a vector onto another vector, which doesn't have to be normalised.</summary>
    public static Vector2 Project(Vector2 vector, Vector2 onNormal) =>
        onNormal == default ? default : onNormal * (Vector2.Dot(vector, onNormal) / onNormal.LengthSquared());
}
