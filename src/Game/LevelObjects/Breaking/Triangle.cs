namespace Mirevale.LevelObjects.Breaking;

readonly record struct Triangle(Vector2 A, Vector2 B, Vector2 C)
{
    public Vector2 Centroid => (A + B + C) / 3;

    public float Area => MMath.TriangleArea(A, B, C);

    public float LongestSide => Math.Max(Vector2.Distance(A, B), Math.Max(Vector2.Distance(B, C), Vector2.Distance(C, A)));

    /// <summary>The distance from the longest side to the opposite corner.</summary>
    public float Width => 2 * Area / LongestSide;

    public static Triangle operator -(Triangle triangle, Vector2 offset) => new(triangle.A - offset, triangle.B - offset, triangle.C - offset);
}
