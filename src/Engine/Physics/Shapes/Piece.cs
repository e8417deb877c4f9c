using System.Numerics;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>What shapes are made of: a convex outline, counter-clockwise; a single corner with a radius; or a line of edges, closed if it ends where it began.</summary>
readonly record struct Piece(Vector2[] Corners, float Radius = 0, bool IsLine = false)
{
    /// <summary>More than the solver has room for are cut into several pieces.</summary>
    public const int MostCorners = 8;

    const float SmallestRadius = 0.01f, SmallestArea = 1e-6f;

    /// <summary>Puts the corners as far outside a circle as the edges between them lie inside.</summary>
    const float RimShare = 1.013f;

    public bool IsClosedLine => IsLine && Corners[0] == Corners[^1];

    /// <summary>Where it is narrowest. Lines have none.</summary>
    public float Width => IsLine ? 0 : Convex.Width(Corners) + 2 * Radius;

    /// <summary>The edges of a line are met one by one, all else as a whole.</summary>
    public int PartCount => IsLine ? Corners.Length - 1 : 1;
    public ReadOnlySpan<Vector2> Part(int index) => IsLine ? Corners.AsSpan(index, 2) : Corners;

    /// <summary>The point itself if it lies inside.</summary>
    public Vector2 Nearest(Vector2 point)
    {
        Vector2 best = point;
        float least = float.MaxValue;
        for (int i = 0; i < PartCount; i++)
        {
            Vector2 near = Convex.Nearest(Part(i), point);
            if (Vector2.DistanceSquared(near, point) is var distance && distance < least)
                (best, least) = (near, distance);
        }
        return least <= Radius * Radius ? point : best + Geometry.Unit(point - best) * Radius;
    }

    /// <summary>A closed line contains what it encloses.</summary>
    public bool Contains(Vector2 point)
    {
        if (!IsLine)
            return Nearest(point) == point;
        bool inside = false;
        for (int i = 1; i < Corners.Length && IsClosedLine; i++)
        {
            Vector2 a = Corners[i - 1], b = Corners[i];
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                inside = !inside;
        }
        return inside;
    }

    /// <summary>Scaled, turned and mirrored into the space of its body. A round one that doesn't stay round gets corners, and falls into halves.</summary>
    public Piece[] In(Matrix3x2 form)
    {
        float width = new Vector2(form.M11, form.M12).Length(), height = new Vector2(form.M21, form.M22).Length();
        if (Radius > 0 && MathF.Abs(width - height) > 0.1f * MathF.Max(width, height))
            return [.. Half(0).In(form), .. Half(180).In(form)];
        Vector2[] corners = Array.ConvertAll(Corners, c => Vector2.Transform(c, form));
        if (form.GetDeterminant() < 0)
            Array.Reverse(corners);
        return [this with { Corners = corners, Radius = Radius * MathF.Max(width, height) }];
    }

    /// <summary>Where its corners are in the world; a round one gets some.</summary>
    public ReadOnlySpan<Vector2> OutlineIn(Span<Vector2> room, FlatBody home)
    {
        int count = Radius > 0 ? MostCorners : Corners.Length;
        for (int i = 0; i < count; i++)
            room[i] = home.GetWorldPoint((Radius > 0 ? OnRim(i * 360f / MostCorners, Radius) : Corners[i]).ToFlat()).ToVector();
        return room[..count];
    }

    public FlatShape ToFlat(float density)
    {
        if (IsLine)
            return new ChainShape(Vertices(IsClosedLine ? Corners[..^1] : Corners), IsClosedLine);
        if (Corners.Length > 1 && Convex.Area(Corners) > SmallestArea)
            return new PolygonShape(Vertices(Corners), density);
        return new CircleShape(MathF.Max(Radius, SmallestRadius), density) { Position = Corners[0].ToFlat() };
    }

    Piece Half(float start)
    {
        var rim = new Vector2[MostCorners];
        for (int i = 0; i < MostCorners; i++)
            rim[i] = OnRim(start + i * 180f / (MostCorners - 1), Radius * RimShare);
        return new(rim);
    }

    Vector2 OnRim(float angle, float radius) => Corners[0] + Geometry.Direction(angle) * radius;

    public static Vertices Vertices(IReadOnlyCollection<Vector2> corners) => new(corners.Select(c => c.ToFlat()));
}
