namespace Mirevale.Unused.Effects;

/// <summary>Dents the drawn surface of a liquid where something falls in, and lets it swing until it is at rest again.</summary>
public class WaterDeformator2D : Component
{
    /// <summary>In metres: how far beside a vertex one may fall in, and how deep it is dented.</summary>
    const float Reach = 1, Depth = 1;

    /// <summary>So many vertices on either side are drawn along, each less than the one before and a little later.</summary>
    const int Neighbours = 2;
    const float Lag = MathF.PI / 8;

    const float Seconds = 1.25f, SwingsPerSecond = 2;

    readonly List<(int Vertex, double Began)> _splashes = [];
    Mesh _mesh;
    Vertex[] _originalVertices, _vertices;

    /// <summary>Dents it there, if it has a vertex nearby.</summary>
    public void NearestVertexTo(Vector2 point)
    {
        Vector2 local = Object.ToLocal(point);
        float DistanceTo(int vertex) => Vector2.Distance(_originalVertices[vertex].Position, local);
        int nearest = Enumerable.Range(0, _originalVertices.Length).MinBy(DistanceTo);
        if (DistanceTo(nearest) < Reach)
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
        _splashes.RemoveAll(static splash => Clock.Now - splash.Began >= Seconds);
        foreach ((int middle, double began) in _splashes)
            Dent(middle, (float)(Clock.Now - began));
        _mesh.SetVertices(_vertices);
    }

    void Dent(int middle, float age)
    {
        float depth = Depth * (1 - age / Seconds);
        for (int i = Math.Max(0, middle - Neighbours); i <= Math.Min(middle + Neighbours, _vertices.Length - 1); i++)
        {
            int away = Math.Abs(i - middle);
            float share = 1 - (float)away / (Neighbours + 1);
            _vertices[i].Position -= new Vector2(0, depth * share * MathF.Cos(age * SwingsPerSecond * MathF.Tau - away * Lag));
        }
    }
}
