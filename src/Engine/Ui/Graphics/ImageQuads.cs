using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>An image's quads, in local space. They are kept until the image changes; drawing only transforms and fades them.</summary>
sealed class ImageQuads
{
    static Vertex[] _drawn = [];
    static WideVertex[] _drawnWide = [];
    readonly List<Vertex> _corners = [];
    readonly List<WideVertex> _modified = [];
    uint _color;

    public ReadOnlySpan<Vertex> Corners => CollectionsMarshal.AsSpan(_corners);
    public bool AreModified { get; private set; }

    public void Clear(Color color)
    {
        _corners.Clear();
        AreModified = false;
        _color = color.Packed;
    }

    /// <summary>Adds a quad that shows part of the texture.</summary>
    public void Add(Box bounds, Box part)
    {
        AddCorner(bounds.Low, part.Low);
        AddCorner(new(bounds.Low.X, bounds.High.Y), new(part.Low.X, part.High.Y));
        AddCorner(bounds.High, part.High);
        AddCorner(new(bounds.High.X, bounds.Low.Y), new(part.High.X, part.Low.Y));
    }

    public void AddCorner(Vector2 position, Vector2 uv) => _corners.Add(new(position, _color, uv));

    public void Modify(Component by)
    {
        if (!AreModified)
        {
            AreModified = true;
            _modified.Clear();
            foreach (Vertex v in _corners)
                _modified.Add(new() { Position = v.Position, Color = v.Color, Uv0 = new(v.Uv, 0, 0) });
        }
        Guard.Call(by, _modified, static (by, corners) => ((IVertexModifier)by).ModifyVertices(corners));
    }

    public void Draw(IRenderer renderer, in Matrix3x2 transform, float alpha)
    {
        if (!AreModified)
            renderer.DrawQuads(Transformed(_corners, ref _drawn, transform, alpha));
        else
            renderer.DrawQuads(Transformed(_modified, ref _drawnWide, transform, alpha));
    }

    static ReadOnlySpan<T> Transformed<T>(List<T> corners, ref T[] buffer, in Matrix3x2 transform, float alpha) where T : struct, IVertex
    {
        if (buffer.Length < corners.Count)
            buffer = new T[corners.Count * 2];
        Span<T> placed = buffer.AsSpan(0, corners.Count);
        CollectionsMarshal.AsSpan(corners).CopyTo(placed);
        foreach (ref T corner in placed)
            (corner.Position, corner.Color) = (Vector2.Transform(corner.Position, transform), Faded(corner.Color, alpha));
        return placed;
    }

    static uint Faded(uint color, float alpha) => color & 0xFFFFFF | (uint)((color >> 24) * Math.Clamp(alpha, 0, 1) + 0.5f) << 24;
}
