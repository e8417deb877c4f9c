namespace Mirevale.LevelObjects.Terrain;

/// <summary>Builds a mesh from horizontal bands. Each band is a row of columns, with a vertex at the top and bottom of each.</summary>
/// <param name="transform">Converts points to the mesh's space.</param>
sealed class MeshBandBuilder(Func<Vector2, Vector2> transform)
{
    readonly List<Vertex> _vertices = [];
    readonly List<ushort> _triangles = [];
    bool _isContinuing;

    public void BeginBand() => _isContinuing = false;

    public void Add(Vector2 high, Vector2 low, Vector2 uvHigh, Vector2 uvLow)
    {
        int at = _vertices.Count;
        _vertices.Add(new(transform(high), Color.White.Packed, uvHigh));
        _vertices.Add(new(transform(low), Color.White.Packed, uvLow));
        if (_isContinuing)
            _triangles.AddRange([(ushort)(at - 2), (ushort)(at - 1), (ushort)at, (ushort)(at - 1), (ushort)at, (ushort)(at + 1)]);
        _isContinuing = true;
    }

    public void Fill(Mesh mesh)
    {
        mesh.SetVertices(_vertices.ToArray());
        mesh.SetTriangles(_triangles.ToArray());
    }
}
