using Mirevale.Effects.Bursts;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Wire wound between two points. However far it is stretched, the wire stays as thick.</summary>
public class Coil : Component
{
    const float TurnCount = 2.5f;
    const int PointsPerTurn = 20;

    /// <summary>From its middle to either side, in metres.</summary>
    public float Radius;

    readonly Vector2[] _points = new Vector2[(int)(TurnCount * PointsPerTurn) + 1];

    /// <summary>Seen from its object.</summary>
    public void Stretch(Vector2 from, Vector2 to)
    {
        Vector2 axis = to - from, across = Radius * Geometry.Normalize(new(axis.Y, -axis.X));
        for (int i = 0; i < _points.Length; i++)
            _points[i] = from + axis * i / (_points.Length - 1) + across * MathF.Cos(i * MathF.Tau / PointsPerTurn);
    }

    /// <summary>Its rim and its steel, lighter where it runs in front.</summary>
    protected override void OnCreated()
    {
        Gradient steel = ParticleFactory.CreateSteppedGradient([.. Enumerable.Range(0, (int)(2 * TurnCount)).Select(static halfTurn => (halfTurn / (2 * TurnCount), halfTurn % 2 == 0 ? "#AEB8DF" : "#7C86B8"))]);
        Object.Add(new LineVisual { Points = _points, Width = 0.15f, Color = Palette.Ink, Order = -43 });
        Object.Add(new LineVisual { Points = _points, Width = 0.075f, Gradient = steel, Order = -42 });
    }
}
