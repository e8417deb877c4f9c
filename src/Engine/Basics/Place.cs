using System.Numerics;

namespace Engine;

/// <summary>The four local values of an object. A point goes to the parent scaled, turned, mirrored, moved, in this order.</summary>
public readonly record struct Place(Vector2 Position, float Angle, bool Flipped, Vector2 Scale)
{
    public static readonly Place Zero = new(default, 0, false, Vector2.One);

    public Vector2 ToParent(Vector2 p)
    {
        p = Geometry.Rotate(p * Scale, Angle);
        return Position + (Flipped ? new(-p.X, p.Y) : p);
    }

    public Vector2 FromParent(Vector2 p)
    {
        p -= Position;
        return Geometry.Rotate(Flipped ? new(-p.X, p.Y) : p, -Angle) / Scale;
    }

    /// <summary>Does what ToParent does, for many points.</summary>
    public Matrix3x2 Matrix
    {
        get
        {
            Vector2 right = Geometry.Rotate(new(Scale.X, 0), Angle), up = Geometry.Rotate(new(0, Scale.Y), Angle);
            return Flipped ? new(-right.X, right.Y, -up.X, up.Y, Position.X, Position.Y) : new(right.X, right.Y, up.X, up.Y, Position.X, Position.Y);
        }
    }

    /// <summary>The same place without a negative scale, which is a mirroring, a half turn or both.</summary>
    public Place Upright => Scale is { X: >= 0, Y: >= 0 } ? this
        : new(Position, Turns * Angle + (Scale.Y < 0 ? 180 : 0), Flipped ^ Scale.X < 0 ^ Scale.Y < 0, Vector2.Abs(Scale));

    /// <summary>-1 where a negative scale makes the angle count the other way round.</summary>
    internal int Turns => Scale.X < 0 == Scale.Y < 0 ? 1 : -1;

    /// <summary>Where a place inside this one is, seen from outside. Exact unless an uneven scale meets a turn.</summary>
    public Place Carry(Place inner) => new(ToParent(inner.Position), inner.Flipped ? inner.Angle - Angle : inner.Angle + Angle, Flipped ^ inner.Flipped, Scale * inner.Scale);
}
