namespace Mirevale.Core.Numbers;

public static class MUtils
{
    public enum RoundingDirection
    {
        Down = -1,
        None = 0,
        Up = 1,
    }

    public static bool Operation(float a, float b, CompareOperation op) => op switch
    {
        CompareOperation.Equals => Approximately(a, b),
        CompareOperation.NotEquals => !Approximately(a, b),
        CompareOperation.Less => a < b,
        CompareOperation.Greater => a > b,
        CompareOperation.EqualOrLess => a < b || Approximately(a, b),
        CompareOperation.EqualOrGreater => a > b || Approximately(a, b),
        _ => false,
    };

    /// <summary>Equal but for what calculating with floats loses.</summary>
    public static bool Approximately(float a, float b) =>
        Math.Abs(b - a) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);

    /// <summary>To a multiple of the rounding. Upwards even a multiple moves one step on.</summary>
    public static int RoundToPrecision(int amount, int rounding, RoundingDirection direction)
    {
        if (rounding == 0)
            rounding = 1;
        int rounded = amount - amount % rounding;
        return direction == RoundingDirection.Up ? rounded + rounding : rounded;
    }

    /// <summary>Where the line through the origin enters the rectangle, which may lie behind it.</summary>
    public static bool Intersect_RectVsRay(Vector2 origin, Vector2 direction, Box rect, out Vector2 point)
    {
        Vector2 toLow = (rect.Low - origin) / direction;
        Vector2 toHigh = (rect.High - origin) / direction;
        Vector2 enter = Vector2.Min(toLow, toHigh);
        Vector2 leave = Vector2.Max(toLow, toHigh);
        float entry = Math.Max(enter.X, enter.Y);
        point = origin + direction * entry;
        return entry <= Math.Min(leave.X, leave.Y);
    }

    /// <summary>Bottom-left, top-left, top-right, bottom-right.</summary>
    public static void RectToCorners(Box rect, Vector2[]? arrayToFill)
    {
        if (arrayToFill is not { Length: 4 })
        {
            EngineLog.Error("Array to fill is incorrect! Needs to be not null and have a length of 4");
            return;
        }
        arrayToFill[0] = rect.Low;
        arrayToFill[1] = new(rect.Low.X, rect.High.Y);
        arrayToFill[2] = rect.High;
        arrayToFill[3] = new(rect.High.X, rect.Low.Y);
    }

    public static Box CornersToRect(ReadOnlySpan<Vector2> corners) => new(corners[0], corners[2]);

    /// <summary>From its bottom-left corner to its top-right one; on a screen canvas in pixels.</summary>
    public static Box GetWorldRectNonAlloc(UiRect element)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        element.Corners(corners);
        return CornersToRect(corners);
    }

    public static void ApplyLocation(this UiRect element, RectTransformLocation location)
    {
        element.Anchor(location.AnchorMin.X, location.AnchorMin.Y, location.AnchorMax.X, location.AnchorMax.Y);
        (element.Shift, element.Extra) = (location.AnchoredPosition, location.SizeDelta);
    }

    /// <summary>The sum of the impulses at all points, in N·s: what a squeezed thing feels.</summary>
    public static float CollisionDamage(Contact collision) => collision.ImpulseMagnitude;

    /// <summary>Of what is seen, also when it is turned: bottom-left, top-left, top-right, bottom-right.</summary>
    public static void WorldCorners(Visual renderer, Vector2[] corners)
    {
        RectToCorners(renderer.LocalBounds, corners);
        for (int i = 0; i < corners.Length; i++)
            corners[i] = renderer.Object.ToWorld(corners[i]);
    }

    /// <summary>A way across the screen, in pixels, as a way through the world of a camera of this half height.</summary>
    public static Vector2 FromScreenToWorld(Vector2 v, float camSize) => v / App.Size.Y * camSize * 2;

    /// <summary>The width of its part of the texture by the height, each as a share: in a square texture that of what is seen.</summary>
    public static float GetSpriteAspectRatioFromUVs(Sprite sprite) => sprite.Area.Size.X / sprite.Area.Size.Y;
}
