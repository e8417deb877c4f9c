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

    /// <summary>Returns whether two numbers are equal, apart from rounding errors.</summary>
    public static bool Approximately(float a, float b) =>
        Math.Abs(b - a) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);

    /// <summary>Rounds to a multiple of <paramref name="rounding"/>. When rounding up, even exact multiples move up to the next one.</summary>
    public static int RoundToPrecision(int amount, int rounding, RoundingDirection direction)
    {
        if (rounding == 0)
            rounding = 1;
        int rounded = amount - amount % rounding;
        return direction == RoundingDirection.Up ? rounded + rounding : rounded;
    }

    /// <summary>Finds the point where a line enters a rectangle. The point can be behind the line's origin.</summary>
    public static bool Intersect_RectVsRay(Vector2 origin, Vector2 direction, Box rect, out Vector2 point)
    {
        Vector2 toLow = (rect.Low - origin) / direction;
        Vector2 toHigh = (rect.High - origin) / direction;
        Vector2 entryDistances = Vector2.Min(toLow, toHigh);
        Vector2 exitDistances = Vector2.Max(toLow, toHigh);
        float entryDistance = Math.Max(entryDistances.X, entryDistances.Y);
        point = origin + direction * entryDistance;
        return entryDistance <= Math.Min(exitDistances.X, exitDistances.Y);
    }

    /// <summary>Fills the array with the rectangle's corners, clockwise from the bottom left.</summary>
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

    /// <summary>Returns the area an element covers, in pixels if it is on a screen canvas.</summary>
    public static Box GetWorldRectNonAlloc(UiRect element)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        element.GetCorners(corners);
        return CornersToRect(corners);
    }

    public static void ApplyLocation(this UiRect element, RectTransformLocation location)
    {
        element.Anchor(location.AnchorMin.X, location.AnchorMin.Y, location.AnchorMax.X, location.AnchorMax.Y);
        (element.Shift, element.ExtraSize) = (location.AnchoredPosition, location.SizeDelta);
    }

    /// <summary>Returns a contact's total impulse, in N·s. This is high for impacts, but also when something is squeezed.</summary>
    public static float CollisionDamage(Contact collision) => collision.ImpulseMagnitude;

    /// <summary>Fills the array with a visual's corners in world space, clockwise from the bottom left.</summary>
    public static void WorldCorners(Visual renderer, Vector2[] corners)
    {
        RectToCorners(renderer.LocalBounds, corners);
        for (int i = 0; i < corners.Length; i++)
            corners[i] = renderer.Object.ToWorld(corners[i]);
    }

    /// <summary>Converts a distance from pixels to metres. <paramref name="camSize"/> is half the view height, in metres.</summary>
    public static Vector2 FromScreenToWorld(Vector2 v, float camSize) => v / App.Size.Y * camSize * 2;

    /// <summary>Returns the aspect ratio of the sprite's UV rectangle. This only equals the sprite's own aspect ratio if the texture is square.</summary>
    public static float GetSpriteAspectRatioFromUVs(Sprite sprite) => sprite.Area.Size.X / sprite.Area.Size.Y;
}
