using System.Runtime.InteropServices;

namespace Mirevale.Effects;

/// <summary>Draws all shadows. Those with the same sorting order share a mesh, which is rebuilt every frame.</summary>
[Order(int.MaxValue)]   // after all shadows have been added
public class ShadowRenderer : SinglentonComponent<ShadowRenderer>
{
    /// <summary>A vertical line through a shadow. `U` is the texture coordinate, from 0 at the shadow's left end to 1 at the right.</summary>
    public readonly record struct Edge(Vector2 Ground, float U, float Opacity);

    readonly record struct Shadows(MeshVisual Visual, List<Vertex> Vertices, List<ushort> Triangles);

    const float Top = 0.1f, Bottom = -0.18f;   // metres, from the ground's edge

    readonly Dictionary<int, Shadows> _shadows = [];   // by sorting order

    /// <summary>Adds the part of a shadow between two edges to the current frame.</summary>
    public void Add(int order, Edge left, Edge right)
    {
        if (!_shadows.TryGetValue(order, out Shadows shadows))
            _shadows[order] = shadows = new(Object.Add(new MeshVisual { Order = order, SubOrder = 2, Texture = Assets.Get<Texture>("FX/shadow") }), [], []);   // in front of blocks with the same order
        int first = shadows.Vertices.Count;
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 1, 3])
            shadows.Triangles.Add((ushort)(first + corner));
        foreach (Edge edge in (ReadOnlySpan<Edge>)[left, right])
        {
            uint color = Palette.Ink.Faded(edge.Opacity).Packed;
            shadows.Vertices.Add(new(edge.Ground + new Vector2(0, Bottom), color, new(edge.U, 0)));
            shadows.Vertices.Add(new(edge.Ground + new Vector2(0, Top), color, new(edge.U, 1)));
        }
    }

    protected override void OnLateFrame()
    {
        foreach ((MeshVisual visual, List<Vertex> vertices, List<ushort> triangles) in _shadows.Values)
        {
            visual.Mesh.SetVertices(CollectionsMarshal.AsSpan(vertices));
            visual.Mesh.SetTriangles(CollectionsMarshal.AsSpan(triangles));
            vertices.Clear();
            triangles.Clear();
        }
    }
}
