using System.Numerics;

namespace Engine;

/// <summary>An axis-aligned rectangle.</summary>
public readonly record struct Box(Vector2 Low, Vector2 High)
{
    /// <summary>The square from (0, 0) to (1, 1).</summary>
    public static readonly Box Unit = new(Vector2.Zero, Vector2.One);

    public static Box FromCenter(Vector2 center, Vector2 size) => new(center - size / 2, center + size / 2);

    public static Box Around(ReadOnlySpan<Vector2> points)
    {
        if (points.IsEmpty)
            return default;
        Vector2 low = points[0], high = points[0];
        foreach (Vector2 p in points)
            (low, high) = (Vector2.Min(low, p), Vector2.Max(high, p));
        return new(low, high);
    }

    public Vector2 Size => High - Low;
    public Vector2 Center => (Low + High) / 2;

    /// <summary>Returns the axis-aligned bounds of the transformed box.</summary>
    public Box Transformed(in Matrix3x2 matrix)
    {
        Vector2 center = Vector2.Transform(Center, matrix), half = Size / 2;
        Vector2 halfSize = Vector2.Abs(new Vector2(matrix.M11, matrix.M12)) * half.X + Vector2.Abs(new Vector2(matrix.M21, matrix.M22)) * half.Y;
        return new(center - halfSize, center + halfSize);
    }

    public bool Contains(Vector2 p) => p.X >= Low.X && p.Y >= Low.Y && p.X <= High.X && p.Y <= High.Y;
    public bool Overlaps(Box other) => Low.X <= other.High.X && other.Low.X <= High.X && Low.Y <= other.High.Y && other.Low.Y <= High.Y;
    public Box Union(Box other) => new(Vector2.Min(Low, other.Low), Vector2.Max(High, other.High));
    public Box Expanded(float margin) => new(Low - new Vector2(margin), High + new Vector2(margin));
    public Box ClampedTo(Box bounds) => new(Vector2.Max(Low, bounds.Low), Vector2.Max(Vector2.Max(Low, bounds.Low), Vector2.Min(High, bounds.High)));
}
