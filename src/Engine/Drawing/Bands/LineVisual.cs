using System.Numerics;

namespace Engine;

/// <summary>A line through points.</summary>
public sealed class LineVisual : StripVisual
{
    static Vector2[] _moved = new Vector2[64];

    public Vector2[] Points = [];

    /// <summary>The last point is joined to the first.</summary>
    public bool Closed;

    /// <summary>The points are places in the world, wherever the object is.</summary>
    public bool InWorld;

    public override Box LocalBounds => InWorld && Matrix3x2.Invert(Object.Matrix, out Matrix3x2 back) ? Reach.Through(back) : Reach;

    internal override void Draw(IPainter painter, Camera camera)
    {
        if (InWorld)
        {
            Draw(painter, camera, Points, Closed, 1);
            return;
        }
        if (_moved.Length < Points.Length)
            _moved = new Vector2[Points.Length * 2];
        for (int i = 0; i < Points.Length; i++)
            _moved[i] = Vector2.Transform(Points[i], Place);
        Draw(painter, camera, _moved.AsSpan(0, Points.Length), Closed, MathF.Sqrt(MathF.Abs(Place.GetDeterminant())));
    }

    private protected override Box BoundsAt(in Matrix3x2 place) => InWorld ? Reach : Reach.Through(place);

    Box Reach => Box.Around(Points).Grown(Width);
}
