using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh at its object.</summary>
public sealed class MeshVisual : Visual
{
    static Vertex[] _vertices = [];
    static WideVertex[] _wide = [];

    public Mesh Mesh = new();
    public Texture? Texture;

    public override Box LocalBounds => Mesh.Bounds;

    internal override void Draw(IPainter painter, Camera camera)
    {
        painter.Use(Texture, Shader, Values);
        if (!Mesh.Vertices.IsEmpty)
            painter.Triangles(Placed(Mesh.Vertices, ref _vertices), Mesh.Triangles);
        if (!Mesh.WideVertices.IsEmpty)
            painter.Triangles(Placed(Mesh.WideVertices, ref _wide), Mesh.Triangles);
    }

    ReadOnlySpan<T> Placed<T>(ReadOnlySpan<T> vertices, ref T[] room) where T : struct, IVertex
    {
        if (room.Length < vertices.Length)
            room = new T[vertices.Length];
        vertices.CopyTo(room);
        Span<T> placed = room.AsSpan(0, vertices.Length);
        foreach (ref T vertex in placed)
            vertex.Position = Vector2.Transform(vertex.Position, Place);
        if (Color != Color.White)
            foreach (ref T vertex in placed)
                vertex.Color = (Color * Color.Unpack(vertex.Color)).Packed;
        return placed;
    }
}
