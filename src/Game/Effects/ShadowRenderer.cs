using System.Runtime.InteropServices;

namespace Mirevale.Effects;

/// <summary>Draws all shadows as a single mesh, which is rebuilt every frame.</summary>
[Order(int.MaxValue)]   // after all shadows have been added
public class ShadowRenderer : SinglentonComponent<ShadowRenderer>
{
    /// <summary>A vertical line through a shadow. `U` is the texture coordinate, from 0 at the shadow's left end to 1 at the right.</summary>
    public readonly record struct Edge(Vector2 Ground, float U, float Opacity);

    const float Top = 0.1f, Bottom = -0.18f;   // metres, from the ground's edge

    readonly MeshVisual _visual = new() { Order = -47, Texture = Assets.Get<Texture>("FX/shadow") };   // between the ground and the figures
    readonly List<Vertex> _vertices = [];
    readonly List<ushort> _triangles = [];

    /// <summary>Adds the part of a shadow between two edges to the current frame.</summary>
    public void Add(Edge left, Edge right)
    {
        int first = _vertices.Count;
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 1, 3])
            _triangles.Add((ushort)(first + corner));
        foreach (Edge edge in (ReadOnlySpan<Edge>)[left, right])
        {
            uint color = Palette.Ink.Faded(edge.Opacity).Packed;
            _vertices.Add(new(edge.Ground + new Vector2(0, Bottom), color, new(edge.U, 0)));
            _vertices.Add(new(edge.Ground + new Vector2(0, Top), color, new(edge.U, 1)));
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.Add(_visual);
    }

    protected override void OnLateFrame()
    {
        _visual.Mesh.SetVertices(CollectionsMarshal.AsSpan(_vertices));
        _visual.Mesh.SetTriangles(CollectionsMarshal.AsSpan(_triangles));
        _vertices.Clear();
        _triangles.Clear();
    }
}
