namespace Mirevale.Core.Numbers;

/// <summary>A <see cref="Numbers.Spline"/> that stands in a scene. Its points count from its object.</summary>
public class SplineComponent : Component, IValidatable
{
    public Spline Spline = new();

    /// <summary>In its own units.</summary>
    public float GetLength() => Spline.GetLength();

    /// <summary>In the world, from 0 at its beginning to 1.</summary>
    public Vector2 GetPoint(float t) => Object.ToWorld(Spline.GetPoint(Math.Clamp(t, 0, 1)));

    /// <summary>The way on, in the world.</summary>
    public Vector2 GetVelocity(float t) => Object.ToWorld(Spline.GetVelocity(Math.Clamp(t, 0, 1))) - Object.Position;

    IEnumerable<string> IValidatable.Validate() => Spline.Points.Count < 4 || Spline.Points.Count % 3 != 1 ? ["Spline needs 4 points, and 3 for each further curve."] : [];
}
