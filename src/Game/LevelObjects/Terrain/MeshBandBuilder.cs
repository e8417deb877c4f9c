namespace Mirevale.LevelObjects.Terrain;

/// <summary>Builds a mesh from horizontal bands. Each band is a row of columns with a vertex at the top and bottom.</summary>
/// <param name="transform">Converts points to the mesh's space.</param>
sealed class MeshBandBuilder(Func<Vector2, Vector2> transform)
{
    readonly List<Vertex> _vertices = [];
    readonly List<ushort> _triangles = [];
    bool _hasPreviousColumn;

    public void BeginBand() => _hasPreviousColumn = false;

    public void AddColumn(Vector2 high, Vector2 low, Vector2 uvHigh, Vector2 uvLow)
    {
        int firstVertex = _vertices.Count;
        _vertices.Add(new(transform(high), Color.White.Packed, uvHigh));
        _vertices.Add(new(transform(low), Color.White.Packed, uvLow));
        if (_hasPreviousColumn)
            _triangles.AddRange([(ushort)(firstVertex - 2), (ushort)(firstVertex - 1), (ushort)firstVertex, (ushort)(firstVertex - 1), (ushort)firstVertex, (ushort)(firstVertex + 1)]);
        _hasPreviousColumn = true;
    }

    public void Fill(Mesh mesh)
    {
        mesh.SetVertices(_vertices.ToArray());
        mesh.SetTriangles(_triangles.ToArray());
    }
}
