using System.Security.Cryptography;
using System.Text;

namespace Mirevale.Core.Numbers;

/// <summary>Angles are in degrees.</summary>
public static class Utils
{
    static readonly string[] ByteUnits = ["B", "KB", "MB", "GB", "TB", "PB", "EB"];

    public static readonly Vector2 AngleLimits = new(-180, 180);
    public static readonly Vector2 FullAngleLimits = new(-360, 360);

    /// <summary>The key by which the backend knows this computer's system.</summary>
    public static string Platform =>
        OperatingSystem.IsWindows() ? Platforms.Windows
        : OperatingSystem.IsMacOS() ? Platforms.MacOS
        : Platforms.Unknown;

    /// <summary>A direction with left and right exchanged.</summary>
    public static float MirrorAlongY(float angle) => 180 - angle;

    /// <summary>A direction with up and down exchanged.</summary>
    public static float MirrorAlongX(float angle) => -angle;

    /// <summary>Into the limits, moved by as many whole turns as bring them nearest to the angle.</summary>
    public static float ClampAngle(float angle, float min, float max)
    {
        float turns = MathF.Floor((angle - (min + max) / 2 + 180) / 360) * 360;
        return Math.Clamp(angle, min + turns, max + turns);
    }

    /// <summary>The same direction from 0 up to 360.</summary>
    public static float ClampAngle360(float angle) => angle % 360 is var rest && rest < 0 ? rest + 360 : rest;

    public static float DistanceToBounds2D(Box box, Vector2 point) =>
        Vector2.Distance(point, Vector2.Clamp(point, box.Low, box.High));

    /// <summary>Touching is enough, but parallel segments never meet.</summary>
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

    /// <summary>To the right of the way from p0 to p1.</summary>
    public static Vector2 GetSegmentNormal(Vector2 p0, Vector2 p1) => Geometry.Normalize(p1 - p0).Perpendicular(clockwise: true);

    /// <summary>The point closest to p1 on the line through p0 in a direction of length 1.</summary>
    public static Vector2 ClosestPointOnLine(Vector2 p0, Vector2 p1, Vector2 dir) => p0 + dir * Vector2.Dot(p1 - p0, dir);

    /// <summary>Squares p - 1 times: with 3 it gives the fourth power.</summary>
    public static float SimplePow(float f, int p)
    {
        if (p == 0)
            return 1;
        for (int i = 1; i < p; i++)
            f *= f;
        return f;
    }

    public static float ToSafeFloat(float value, float valueIfNaNOrInf) => float.IsFinite(value) ? value : valueIfNaNOrInf;

    /// <summary>The lowest layer but "Default", which alone gives -1; 0 for none at all.</summary>
    public static int ToSingleLayer(LayerSet mask)
    {
        uint others = mask.Bits & ~1u;
        return others != 0 ? BitOperations.TrailingZeroCount(others) : mask == LayerSet.None ? 0 : -1;
    }

    /// <summary>The same text always gives the same identifier.</summary>
    public static Guid GuidFromSeed(string seed) => new(MD5.HashData(Encoding.UTF8.GetBytes(seed)));

    /// <summary>In the largest fitting unit, such as "1.5 KB".</summary>
    public static string FormatBytes(ulong bytes)
    {
        double amount = bytes;
        int unit = 0;
        for (; amount >= 1024; unit++)
            amount /= 1024;
        return FormattableString.Invariant($"{amount:0.##} {ByteUnits[unit]}");
    }

    public static Color BlackWhite(float percent) => Color.Lerp(new(0, 0, 0), Color.White, Math.Clamp(percent, 0, 1));

    /// <summary>The same all the way.</summary>
    public static Gradient FromColor(Color color) => new((0, color)) { Stepped = true };

    public static Body ConfigureRb(Body body, float mass, bool kinematic)
    {
        (body.Mass, body.Kinematic, body.Smoothing) = (mass, kinematic, Interpolation.Interpolate);
        return body;
    }

    /// <summary>Each channel on its own, and never too far.</summary>
    public static Color MoveTowards(Color current, Color target, float maxDelta)
    {
        return new(Move(current.R, target.R), Move(current.G, target.G), Move(current.B, target.B), Move(current.A, target.A));

        float Move(float from, float to) => from + Math.Clamp(to - from, -maxDelta, maxDelta);
    }

    /// <summary>A point of the element, from (0, 0) at the bottom left to (1, 1) and no further, as a point of the world.</summary>
    public static Vector2 LocalPointToWorld(UiRect element, Vector2 position)
    {
        Vector2 fraction = Vector2.Clamp(position, Vector2.Zero, Vector2.One);
        return element.Object.ToWorld(element.Rect.TransformPercent(fraction.X, fraction.Y));
    }

    /// <summary>The number between the last opening and the last closing mark, as in "Props (12)".</summary>
    public static int? ExtractNumberFromName(string name, char open, char close)
    {
        int start = name.LastIndexOf(open) + 1, end = name.LastIndexOf(close);
        return start > 0 && start <= end && int.TryParse(name.AsSpan(start, end - start), out int number) ? number : null;
    }
}
