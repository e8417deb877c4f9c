namespace Mirevale.Core.Numbers;

/// <summary>An upright box that can grow. Its corners go round from the bottom left by the top left.</summary>
public struct Bounds2D(Vector2 center, Vector2 size)
{
    Vector2 _center = center, _extents = size / 2;

    public Bounds2D(float centerX, float centerY, float sizeX, float sizeY) : this(new(centerX, centerY), new(sizeX, sizeY))
    {
    }

    /// <summary>The smallest around all points.</summary>
    public Bounds2D(ReadOnlySpan<Vector2> points) : this(Box.Around(points))
    {
    }

    public Bounds2D(Box box) : this(box.Center, box.Size)
    {
    }

    public readonly Vector2 center => _center;
    public readonly Vector2 extends => _extents;
    public readonly Vector2 size => 2 * _extents;
    public readonly Vector2 min => _center - _extents;
    public readonly Vector2 max => _center + _extents;
    public readonly float left => min.X;
    public readonly float right => max.X;
    public readonly float top => max.Y;
    public readonly float bottom => min.Y;
    public readonly Vector2 bottomLeft => min;
    public readonly Vector2 topLeft => new(left, top);
    public readonly Vector2 topRight => max;
    public readonly Vector2 bottomRight => new(right, bottom);
    public readonly Box AsRect => new(min, max);

    public void SetMinMax(Vector2 min, Vector2 max)
    {
        _extents = (max - min) / 2;
        _center = min + _extents;
    }

    public void AddSize(Vector2 size) => _extents += size / 2;

    public void Expand(float amount) => _extents += new Vector2(amount / 2);

    public void Expand(Vector2 point) => SetMinMax(Vector2.Min(min, point), Vector2.Max(max, point));

    public void Expand(Bounds2D b)
    {
        Expand(b.min);
        Expand(b.max);
    }

    /// <summary>Edges belong to it.</summary>
    public readonly bool Contains(Vector2 point) => AsRect.Contains(point);

    /// <summary>Touching is enough.</summary>
    public readonly bool Intersects(Bounds2D other) => AsRect.Overlaps(other.AsRect);

    public readonly Vector2[] GetCorners() => GetCorners(new Vector2[4]);

    public readonly Vector2[] GetCorners(Vector2[] corners)
    {
        (corners[0], corners[1], corners[2], corners[3]) = (bottomLeft, topLeft, topRight, bottomRight);
        return corners;
    }

    /// <summary>Within the box from 0 to 1 each way.</summary>
    public readonly Vector2 GetLocalPositionPercent(Vector2 point) => (point - min) / size;

    public readonly Vector2 LocalPositionPercentToWorld(Vector2 fraction) => min + Vector2.Clamp(fraction, Vector2.Zero, Vector2.One) * size;
}
