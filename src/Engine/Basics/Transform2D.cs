using System.Numerics;

namespace Engine;

/// <summary>An object's local position, angle, flip and scale. Points are scaled, rotated, flipped and then moved into the parent's space.</summary>
public readonly record struct Transform2D(Vector2 Position, float Angle, bool Flipped, Vector2 Scale)
{
    public static readonly Transform2D Zero = new(default, 0, false, Vector2.One);

    /// <summary>The matrix that transforms points into the parent's space.</summary>
    internal Matrix3x2 Matrix
    {
        get
        {
            Vector2 right = Geometry.Direction(Angle);
            float mirrorFactor = Flipped ? -1 : 1;
            return new(mirrorFactor * right.X * Scale.X, right.Y * Scale.X, -mirrorFactor * right.Y * Scale.Y, right.X * Scale.Y, Position.X, Position.Y);
        }
    }

    /// <summary>The same transform without negative scales, which are replaced by a flip, a half turn or both.</summary>
    internal Transform2D WithPositiveScale => Scale is { X: >= 0, Y: >= 0 } ? this
        : new(Position, AngleSign * Angle + (Scale.Y < 0 ? 180 : 0), Flipped ^ Scale.X < 0 ^ Scale.Y < 0, Vector2.Abs(Scale));

    /// <summary>−1 if a negative scale reverses the direction of the angle, otherwise 1.</summary>
    internal int AngleSign => Scale.X < 0 == Scale.Y < 0 ? 1 : -1;

    /// <summary>
    /// Converts a child's angle, flip and scale to world space, but not its position. Neither transform may have a negative scale. Only approximate for
    /// rotated children of an unevenly scaled parent.
    /// </summary>
    internal Transform2D ToWorld(Transform2D local) =>
        local with { Angle = local.Flipped ? local.Angle - Angle : local.Angle + Angle, Flipped = Flipped ^ local.Flipped, Scale = Scale * local.Scale };

    /// <summary>The inverse of <see cref="ToWorld"/>. Ignores scales of 0, because they can't be inverted.</summary>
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
