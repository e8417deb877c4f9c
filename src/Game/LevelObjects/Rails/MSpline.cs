using Korvo.Physics;

namespace Mirevale.LevelObjects.Rails;

/// <summary>Turns a spline into rails by registering physics points along it for carts to detect.</summary>
public class MSpline : Component
{
    const int MinPoints = 2;

    public SplineComponent Spline;
    public float Density = 4;   // points per metre

    MPoint[] _points = [];

    /// <summary>Returns how far along the spline a point is, from 0 to 1.</summary>
    public float GetPointPercent(MPoint point) => Array.IndexOf(_points, point) / (_points.Length - 1f);

    public void RegisterPoints()
    {
        UnregisterPoints();
        _points = new MPoint[Math.Max(MinPoints, (int)MathF.Round(Spline.GetLength() * Density))];
        for (int i = 0; i < _points.Length; i++)
            MPhysics.RegisterBody(_points[i] = new(Spline.GetPoint(i / (_points.Length - 1f)), Layers.GetNumber("rails"), "") { Parent = Object });
    }

    public void UnregisterPoints()
    {
        foreach (MPoint point in _points)
            MPhysics.UnregisterBody(point);
        _points = [];
    }

    protected override void OnEnabled() => RegisterPoints();

    protected override void OnDisabled() => UnregisterPoints();
}
