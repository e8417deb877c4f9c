using System.Security.Cryptography;
using System.Text;

namespace Mirevale.Core.Numbers;

/// <summary>General helpers. All angles are in degrees.</summary>
public static class Utils
{
    static readonly string[] ByteUnits = ["B", "KB", "MB", "GB", "TB", "PB", "EB"];

    public static readonly Vector2 AngleLimits = new(-180, 180);
    public static readonly Vector2 FullAngleLimits = new(-360, 360);

    /// <summary>The server's name for this operating system.</summary>
    public static string Platform =>
        OperatingSystem.IsWindows() ? Platforms.Windows
        : OperatingSystem.IsMacOS() ? Platforms.MacOS
        : Platforms.Unknown;

    /// <summary>Mirrors a direction horizontally.</summary>
    public static float MirrorAlongY(float angle) => 180 - angle;

    /// <summary>Mirrors a direction vertically.</summary>
    public static float MirrorAlongX(float angle) => -angle;

    /// <summary>Clamps an angle to a range. Before that, shifts the range by full turns to bring it as close to the angle as possible.</summary>
    public static float ClampAngle(float angle, float min, float max)
    {
        float turns = MathF.Floor((angle - (min + max) / 2 + 180) / 360) * 360;
        return Math.Clamp(angle, min + turns, max + turns);
    }

    /// <summary>Normalises an angle to the range from 0 to 360.</summary>
    public static float ClampAngle360(float angle) => angle % 360 is var remainder && remainder < 0 ? remainder + 360 : remainder;

    public static float DistanceToBounds2D(Box box, Vector2 point) =>
        Vector2.Distance(point, Vector2.Clamp(point, box.Low, box.High));

    /// <summary>Returns whether two line segments cross or touch. Always false if they are parallel.</summary>
    public static bool LineSegmentIntersection(Vector2 a1, Vector2 a2, Vector2 b1, Vector2 b2)
    {
        Vector2 a = a2 - a1, b = b1 - b2, startOffset = a1 - b1;
        float determinant = Vector2.Cross(b, a);
        if (determinant == 0)
            return false;
        float alongA = Vector2.Cross(startOffset, b) / determinant;
        float alongB = Vector2.Cross(a, startOffset) / determinant;
        return alongA is >= 0 and <= 1 && alongB is >= 0 and <= 1;
    }

    /// <summary>Returns the unit normal on the right-hand side of a line segment.</summary>
    public static Vector2 GetSegmentNormal(Vector2 p0, Vector2 p1) => Geometry.Normalize(p1 - p0).Perpendicular(clockwise: true);

    /// <summary>Returns the point closest to p1 on the line through p0. The direction must be normalised.</summary>
    public static Vector2 ClosestPointOnLine(Vector2 p0, Vector2 p1, Vector2 dir) => p0 + dir * Vector2.Dot(p1 - p0, dir);

    /// <summary>Squares a number p - 1 times. Despite the name, the result isn't its p-th power.</summary>
    public static float SimplePow(float f, int p)
    {
        if (p == 0)
            return 1;
        for (int i = 1; i < p; i++)
            f *= f;
        return f;
    }

    public static float ToSafeFloat(float value, float valueIfNaNOrInf) => float.IsFinite(value) ? value : valueIfNaNOrInf;

    /// <summary>Returns the lowest layer other than "Default", -1 if there is only "Default", or 0 if the mask is empty.</summary>
    public static int ToSingleLayer(LayerSet mask)
    {
        uint otherLayers = mask.Bits & ~1u;
        return otherLayers != 0 ? BitOperations.TrailingZeroCount(otherLayers) : mask == LayerSet.None ? 0 : -1;
    }

    /// <summary>Derives a GUID from a string. The same string always gives the same GUID.</summary>
    public static Guid GuidFromSeed(string seed) => new(MD5.HashData(Encoding.UTF8.GetBytes(seed)));

    /// <summary>Formats a file size in the largest unit that fits, such as "1.5 KB".</summary>
    public static string FormatBytes(ulong bytes)
    {
        double amount = bytes;
        int unit = 0;
        for (; amount >= 1024; unit++)
            amount /= 1024;
        return FormattableString.Invariant($"{amount:0.##} {ByteUnits[unit]}");
    }

    public static Color BlackWhite(float percent) => Color.Lerp(new(0, 0, 0), Color.White, Math.Clamp(percent, 0, 1));

    public static Gradient FromColor(Color color) => new((0, color)) { Stepped = true };

    public static Body ConfigureRb(Body body, float mass, bool kinematic)
    {
        (body.Mass, body.Kinematic, body.Interpolation) = (mass, kinematic, Interpolation.Interpolate);
        return body;
    }

    /// <summary>Moves each colour channel towards the target by at most <paramref name="maxDelta"/>.</summary>
    public static Color MoveTowards(Color current, Color target, float maxDelta)
    {
        return new(Move(current.R, target.R), Move(current.G, target.G), Move(current.B, target.B), Move(current.A, target.A));

        float Move(float from, float to) => from + Math.Clamp(to - from, -maxDelta, maxDelta);
    }

    /// <summary>Converts a relative position on an element to world space. (0, 0) is the bottom left corner, (1, 1) the top right.</summary>
    public static Vector2 LocalPointToWorld(UiRect element, Vector2 position)
    {
        Vector2 fraction = Vector2.Clamp(position, Vector2.Zero, Vector2.One);
        return element.Object.ToWorld(element.Rect.TransformPercent(fraction.X, fraction.Y));
    }

    /// <summary>Returns the number in the last pair of brackets in a name, such as "Props (12)".</summary>
    public static int? ExtractNumberFromName(string name, char open, char close)
    {
        int start = name.LastIndexOf(open) + 1, end = name.LastIndexOf(close);
        return start > 0 && start <= end && int.TryParse(name.AsSpan(start, end - start), out int number) ? number : null;
    }
}
