namespace Mirevale.Core.Numbers;

/// <summary>Places a <see cref="Numbers.Spline"/> in a scene. Its points are relative to the object.</summary>
public class SplineComponent : Component, IValidatable
{
    public Spline Spline = new();

    /// <summary>Returns the length in local units.</summary>
    public float GetLength() => Spline.GetLength();

    /// <summary>Returns a point on the spline in world space, from the start (0) to the end (1).</summary>
    public Vector2 GetPoint(float t) => Object.ToWorld(Spline.GetPoint(Math.Clamp(t, 0, 1)));

    /// <summary>Returns the spline's direction at a point, in world space.</summary>
    public Vector2 GetVelocity(float t) => Object.ToWorld(Spline.GetVelocity(Math.Clamp(t, 0, 1))) - Object.Position;

    IEnumerable<string> IValidatable.Validate() => Spline.Points.Count < 4 || Spline.Points.Count % 3 != 1 ? ["Spline needs 4 points, plus 3 for each additional curve."] : [];
}
