using System.Numerics;

namespace Engine;

/// <summary>The four local values of an object. A point goes to the parent scaled, turned, mirrored, moved, in this order.</summary>
public readonly record struct Transform2D(Vector2 Position, float Angle, bool Flipped, Vector2 Scale)
{
    public static readonly Transform2D Zero = new(default, 0, false, Vector2.One);

    /// <summary>Takes a point to the parent.</summary>
    internal Matrix3x2 Matrix
    {
        get
        {
            Vector2 right = Geometry.Direction(Angle);
            float side = Flipped ? -1 : 1;
            return new(side * right.X * Scale.X, right.Y * Scale.X, -side * right.Y * Scale.Y, right.X * Scale.Y, Position.X, Position.Y);
        }
    }

    /// <summary>The same place without a negative scale, which is a mirroring, a half turn or both.</summary>
    internal Transform2D WithPositiveScale => Scale is { X: >= 0, Y: >= 0 } ? this
        : new(Position, AngleSign * Angle + (Scale.Y < 0 ? 180 : 0), Flipped ^ Scale.X < 0 ^ Scale.Y < 0, Vector2.Abs(Scale));

    /// <summary>-1 where a negative scale makes the angle count the other way round.</summary>
    internal int AngleSign => Scale.X < 0 == Scale.Y < 0 ? 1 : -1;

    /// <summary>How an upright place inside this one is turned, mirrored and scaled, seen from outside. Exact unless an uneven scale meets a turn.</summary>
    internal Transform2D ToWorld(Transform2D local) =>
        local with { Angle = local.Flipped ? local.Angle - Angle : local.Angle + Angle, Flipped = Flipped ^ local.Flipped, Scale = Scale * local.Scale };

    /// <summary>The way back: what must stand inside this one to look like that from outside. What has no size can't resize anything.</summary>
    internal Transform2D ToLocal(Transform2D world)
    {
        bool flipped = Flipped ^ world.Flipped;
        return world with
        {
            Angle = flipped ? world.Angle + Angle : world.Angle - Angle,
            Flipped = flipped,
            Scale = new(Divide(world.Scale.X, Scale.X), Divide(world.Scale.Y, Scale.Y)),
        };
    }

    static float Divide(float a, float b) => b == 0 ? a : a / b;
}
