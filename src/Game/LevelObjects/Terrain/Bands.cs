namespace Mirevale.LevelObjects.Terrain;

/// <summary>Collects bands of a mesh: columns of a high and a low point, each joined to the one before it.</summary>
/// <param name="place">Takes the points to where the mesh has them.</param>
sealed class Bands(Func<Vector2, Vector2> place)
{
    readonly List<Vertex> _vertices = [];
    readonly List<ushort> _triangles = [];
    bool _goesOn;

    public void BeginNext() => _goesOn = false;

    public void Add(Vector2 high, Vector2 low, Vector2 uvHigh, Vector2 uvLow)
    {
        int at = _vertices.Count;
        _vertices.Add(new(place(high), Color.White.Packed, uvHigh));
        _vertices.Add(new(place(low), Color.White.Packed, uvLow));
        if (_goesOn)
            _triangles.AddRange([(ushort)(at - 2), (ushort)(at - 1), (ushort)at, (ushort)(at - 1), (ushort)at, (ushort)(at + 1)]);
        _goesOn = true;
    }

    public void Fill(Mesh mesh)
    {
        mesh.SetVertices(_vertices.ToArray());
        mesh.SetTriangles(_triangles.ToArray());
    }
}
