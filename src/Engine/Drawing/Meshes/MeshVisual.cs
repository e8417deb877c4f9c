using System.Numerics;

namespace Engine;

public sealed class MeshVisual : Visual
{
    static Vertex[] _vertices = [];

    public Mesh Mesh = new();
    public Texture? Texture;

    public override Box LocalBounds => Mesh.Bounds;

    internal override void Draw(IRenderer renderer, Camera camera)
    {
        renderer.Use(Texture, Shader, Values);
        if (!Mesh.Vertices.IsEmpty)
            renderer.DrawTriangles(TransformVertices(Mesh.Vertices), Mesh.Triangles);
    }

    ReadOnlySpan<Vertex> TransformVertices(ReadOnlySpan<Vertex> vertices)
    {
        if (_vertices.Length < vertices.Length)
            _vertices = new Vertex[vertices.Length];
        vertices.CopyTo(_vertices);
        Span<Vertex> transformed = _vertices.AsSpan(0, vertices.Length);
        foreach (ref Vertex vertex in transformed)
            vertex.Position = Vector2.Transform(vertex.Position, WorldMatrix);
        if (Color != Color.White)
            foreach (ref Vertex vertex in transformed)
                vertex.Color = (Color * Color.Unpack(vertex.Color)).Packed;
        return transformed;
    }
}
