using System.Numerics;

namespace Engine;

/// <summary>Draws a polyline.</summary>
public sealed class LineVisual : StripVisual
{
    static Vector2[] _worldPoints = new Vector2[64];

    public Vector2[] Points = [];

    /// <summary>Whether the last point is connected to the first.</summary>
    public bool Closed;

    /// <summary>Whether the points are in world space instead of the object's local space.</summary>
    public bool InWorldSpace;

    public override Box LocalBounds => InWorldSpace && Matrix3x2.Invert(Object.Matrix, out Matrix3x2 toLocal) ? PointBounds.Transformed(toLocal) : PointBounds;

    internal override void Draw(IRenderer renderer, Camera camera)
    {
        if (InWorldSpace)
        {
            Draw(renderer, camera, Points, Closed, 1);
            return;
        }
        if (_worldPoints.Length < Points.Length)
            _worldPoints = new Vector2[Points.Length * 2];
        for (int i = 0; i < Points.Length; i++)
            _worldPoints[i] = Vector2.Transform(Points[i], WorldMatrix);
        Draw(renderer, camera, _worldPoints.AsSpan(0, Points.Length), Closed, MathF.Sqrt(MathF.Abs(WorldMatrix.GetDeterminant())));
    }

    private protected override Box ComputeBounds(in Matrix3x2 transform) => InWorldSpace ? PointBounds : PointBounds.Transformed(transform);

    Box PointBounds => Box.Around(Points).Expanded(Width);
}
