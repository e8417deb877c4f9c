using Mirevale.Effects.Bursts;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Draws a coil spring between two points. The wire keeps its thickness however far the coil is stretched.</summary>
public class Coil : Component
{
    const float TurnCount = 2.5f;
    const int PointsPerTurn = 20;

    public float Radius;   // metres

    readonly Vector2[] _points = new Vector2[(int)(TurnCount * PointsPerTurn) + 1];

    /// <summary>Stretches the coil between two points in the object's local space.</summary>
    public void Stretch(Vector2 from, Vector2 to)
    {
        Vector2 axis = to - from, across = Radius * Geometry.Normalize(new(axis.Y, -axis.X));
        for (int i = 0; i < _points.Length; i++)
            _points[i] = from + axis * i / (_points.Length - 1) + across * MathF.Cos(i * MathF.Tau / PointsPerTurn);
    }

    /// <summary>Draws the wire as a dark outline with a steel core, which is lighter where the wire passes in front.</summary>
    protected override void OnCreated()
    {
        Gradient steel = ParticleFactory.CreateSteppedGradient([.. Enumerable.Range(0, (int)(2 * TurnCount)).Select(static halfTurn => (halfTurn / (2 * TurnCount), halfTurn % 2 == 0 ? "#AEB8DF" : "#7C86B8"))]);
        Object.Add(new LineVisual { Points = _points, Width = 0.15f, Color = Palette.Ink, Order = -43 });
        Object.Add(new LineVisual { Points = _points, Width = 0.075f, Gradient = steel, Order = -42 });
    }
}
