namespace Mirevale.Core.Numbers;

/// <summary>A rotated box, with its angle in degrees. Not thread-safe.</summary>
public struct RotatedBounds2D(Vector2 position, Vector2 size, float rotation)
{
    const float MinSideLength = 0.00001f;

    static readonly Vector2[] cornersA = new Vector2[4], cornersB = new Vector2[4];

    Box _bounds = Box.FromCenter(Geometry.Rotate(position, -rotation), size);   // the box before its rotation around the world origin

    public readonly Vector2 center => Geometry.Rotate(_bounds.Center, rotation);
    public readonly Vector2 size => _bounds.Size;
    public float rotation { get; } = rotation;

    /// <summary>Creates a box that encloses a visual and has the same rotation.</summary>
    public static RotatedBounds2D WorldRotatedBoundsFromRenderer(Visual renderer)
    {
        (SceneObject obj, Box local) = (renderer.Object, renderer.LocalBounds);
        Vector2 center = obj.ToWorld(local.Center), right = obj.ToWorld(local.Center + new Vector2(local.Size.X / 2, 0)) - center, top = obj.ToWorld(local.Center + new Vector2(0, local.Size.Y / 2)) - center;
        return new(center, 2 * new Vector2(right.Length(), top.Length()), Utils.ClampAngle360(right == default ? obj.ScreenAngle : Geometry.AngleOf(right)));
    }

    /// <summary>Returns the corners clockwise, starting at the bottom left of the unrotated box.</summary>
    public readonly Vector2[] GetCorners() => GetCorners(new Vector2[4]);

    public readonly Vector2[] GetCorners(Vector2[] corners)
    {
        MUtils.RectToCorners(_bounds, corners);
        for (int i = 0; i < corners.Length; i++)
            corners[i] = Geometry.Rotate(corners[i], rotation);
        return corners;
    }

    public readonly bool Contains(Vector2 point) => _bounds.Contains(ToLocal(point));

    public void Expand(Vector2 point) => _bounds = _bounds.Union(new(ToLocal(point), ToLocal(point)));

    /// <summary>Expands this box to enclose the other one. This box keeps its angle.</summary>
    public void Expand(RotatedBounds2D other)
    {
        foreach (Vector2 corner in other.GetCorners(cornersB))
            Expand(corner);
    }

    /// <summary>Returns whether the boxes overlap or touch.</summary>
    public readonly bool Intersects(RotatedBounds2D other)
    {
        GetCorners(cornersA);
        other.GetCorners(cornersB);
        return !HasSeparatingAxis(cornersA, cornersB) && !HasSeparatingAxis(cornersB, cornersA);
    }

    /// <summary>Returns a point's relative position in the box, from 0 to 1 on each axis.</summary>
    public readonly Vector2 GetLocalPositionPercent(Vector2 point) => (ToLocal(point) - _bounds.Low) / size;

    public readonly Vector2 LocalPositionPercentToWorld(Vector2 fraction) => Geometry.Rotate(_bounds.Low + Vector2.Clamp(fraction, Vector2.Zero, Vector2.One) * size, rotation);

    public override readonly string ToString() => $"Center:{_bounds.Center:F2} Size:{size:F2} Rot:{rotation}";

    readonly Vector2 ToLocal(Vector2 point) => Geometry.Rotate(point, -rotation);

    /// <summary>Returns whether a normal of any of the first box's sides separates the two boxes. Skips sides of zero length.</summary>
    static bool HasSeparatingAxis(Vector2[] a, Vector2[] b)
    {
        for (int i = 0; i < 2; i++)
        {
            Vector2 side = a[i + 1] - a[i];
            if (side.Length() <= MinSideLength)
                continue;
            Vector2 axis = Vector2.Normalize(new(-side.Y, side.X));
            (float low, float high) = Project(a, axis);
            (float otherLow, float otherHigh) = Project(b, axis);
            if (high < otherLow || otherHigh < low)
                return true;
        }
        return false;
    }

    static (float Low, float High) Project(Vector2[] corners, Vector2 axis)
    {
        (float low, float high) = (float.MaxValue, float.MinValue);
        foreach (Vector2 corner in corners)
        {
            float projection = Vector2.Dot(corner, axis);
            (low, high) = (Math.Min(low, projection), Math.Max(high, projection));
        }
        return (low, high);
    }
}
