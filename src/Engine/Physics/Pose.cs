using System.Numerics;

namespace Engine;

/// <summary>A body's position and angle in the solver. The angle is as seen on screen, in radians, and includes full turns.</summary>
readonly record struct Pose(Vector2 Position, float Angle)
{
    public static Pose Of(SolverBody body) => new(body.Position.ToVector(), body.Rotation);

    public static Pose Of(SceneObject o) => new(o.Position, float.DegreesToRadians(o.ScreenAngle));

    /// <summary>Returns whether two poses are the same, apart from full turns and rounding errors.</summary>
    public bool IsNear(Pose other) =>
        Vector2.Distance(Position, other.Position) < 1e-4f + 1e-6f * Position.Length() && MathF.Abs(MathF.IEEERemainder(Angle - other.Angle, MathF.Tau)) < 1e-4f;

    public static Pose Lerp(Pose a, Pose b, float fraction) => new(a.Position + (b.Position - a.Position) * fraction, a.Angle + (b.Angle - a.Angle) * fraction);
}
