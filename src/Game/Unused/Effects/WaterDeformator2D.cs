namespace Mirevale.Unused.Effects;

/// <summary>Makes the surface of a liquid bob up and down where something has fallen in, until it settles again.</summary>
public class WaterDeformator2D : Component
{
    const float MaxVertexDistance = 1, Depth = 1;   // metres

    const int NeighborCount = 2;   // vertices on each side that follow the motion, each later and less than the previous one
    const float NeighborPhaseDelay = MathF.PI / 8;

    const float Seconds = 1.25f, Frequency = 2;   // seconds per splash; oscillations per second

    readonly List<(int Vertex, double StartTime)> _splashes = [];
    Mesh _mesh;
    Vertex[] _originalVertices, _vertices;

    /// <summary>Starts a splash at the nearest vertex, if there is one close to the point.</summary>
    public void NearestVertexTo(Vector2 point)
    {
        Vector2 local = Object.ToLocal(point);
        float DistanceTo(int vertex) => Vector2.Distance(_originalVertices[vertex].Position, local);
        int nearest = Enumerable.Range(0, _originalVertices.Length).MinBy(DistanceTo);
        if (DistanceTo(nearest) < MaxVertexDistance)
            _splashes.Add((nearest, Clock.Now));
    }

    protected override void OnCreated()
    {
        _mesh = Get<MeshVisual>()!.Mesh;
        (_originalVertices, _vertices) = ([.. _mesh.Vertices], [.. _mesh.Vertices]);
    }

    protected override void OnFrame()
    {
        if (_splashes.Count == 0)
            return;
        _originalVertices.CopyTo(_vertices, 0);
        _splashes.RemoveAll(static splash => Clock.Now - splash.StartTime >= Seconds);
        foreach ((int center, double startTime) in _splashes)
            ApplySplash(center, (float)(Clock.Now - startTime));
        _mesh.SetVertices(_vertices);
    }

    void ApplySplash(int center, float age)
    {
        float depth = Depth * (1 - age / Seconds);
        for (int i = Math.Max(0, center - NeighborCount); i <= Math.Min(center + NeighborCount, _vertices.Length - 1); i++)
        {
            int distance = Math.Abs(i - center);
            float strength = 1 - (float)distance / (NeighborCount + 1);
            _vertices[i].Position -= new Vector2(0, depth * strength * MathF.Cos(age * Frequency * MathF.Tau - distance * NeighborPhaseDelay));
        }
    }
}
