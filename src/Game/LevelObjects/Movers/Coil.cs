using Mirevale.Effects.Bursts;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Wire wound between two points. However far it is stretched, the wire stays as thick.</summary>
public class Coil : Component
{
    const float Turns = 2.5f;
    const int PointsATurn = 20;

    /// <summary>From its middle to either side, in metres.</summary>
    public float Radius;

    readonly Vector2[] _points = new Vector2[(int)(Turns * PointsATurn) + 1];

    /// <summary>Seen from its object.</summary>
    public void Stretch(Vector2 from, Vector2 to)
    {
        Vector2 way = to - from, across = Radius * Geometry.Normalize(new(way.Y, -way.X));
        for (int i = 0; i < _points.Length; i++)
            _points[i] = from + way * i / (_points.Length - 1) + across * MathF.Cos(i * MathF.Tau / PointsATurn);
    }

    /// <summary>Its rim and its steel, lighter where it runs in front.</summary>
    protected override void OnCreated()
    {
        Gradient steel = ParticleParts.Steps([.. Enumerable.Range(0, (int)(2 * Turns)).Select(static half => (half / (2 * Turns), half % 2 == 0 ? "#AEB8DF" : "#7C86B8"))]);
        Object.Add(new LineVisual { Points = _points, Width = 0.15f, Color = Paint.Ink, Order = -43 });
        Object.Add(new LineVisual { Points = _points, Width = 0.075f, Gradient = steel, Order = -42 });
    }
}
