using System.Numerics;

namespace Engine;

/// <summary>Where the solver has a body: its object's place and the angle as seen, in radians and with whole turns.</summary>
readonly record struct Pose(Vector2 At, float Turn)
{
    public static Pose Of(FlatBody body) => new(body.Position.ToVector(), body.Rotation);

    public static Pose Of(SceneObject o) => new(o.Position, float.DegreesToRadians(o.SeenAngle));

    /// <summary>Apart from whole turns and from what is lost in rounding.</summary>
    public bool IsNear(Pose other) =>
        Vector2.Distance(At, other.At) < 1e-4f + 1e-6f * At.Length() && MathF.Abs(MathF.IEEERemainder(Turn - other.Turn, MathF.Tau)) < 1e-4f;

    public static Pose Between(Pose a, Pose b, float share) => new(a.At + (b.At - a.At) * share, a.Turn + (b.Turn - a.Turn) * share);
}
