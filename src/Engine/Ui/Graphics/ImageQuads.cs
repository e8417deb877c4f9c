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
    public void Add(Box bounds, Box textureArea)
    {
        AddCorner(bounds.Low, textureArea.Low);
        AddCorner(new(bounds.Low.X, bounds.High.Y), new(textureArea.Low.X, textureArea.High.Y));
        AddCorner(bounds.High, textureArea.High);
        AddCorner(new(bounds.High.X, bounds.Low.Y), new(textureArea.High.X, textureArea.Low.Y));
    }

    public void AddCorner(Vector2 position, Vector2 uv) => _corners.Add(new(position, _color, uv));

    public void Modify(Component modifier)
    {
        if (!AreModified)
        {
            AreModified = true;
            _modified.Clear();
            foreach (Vertex v in _corners)
                _modified.Add(new() { Position = v.Position, Color = v.Color, Uv0 = new(v.Uv, 0, 0) });
        }
        Guard.Call(modifier, _modified, static (modifier, corners) => ((IVertexModifier)modifier).ModifyVertices(corners));
    }

    public void Draw(IRenderer renderer, in Matrix3x2 transform, float alpha)
    {
        if (!AreModified)
            renderer.DrawQuads(TransformCorners(_corners, ref _drawn, transform, alpha));
        else
            renderer.DrawQuads(TransformCorners(_modified, ref _drawnWide, transform, alpha));
    }

    static ReadOnlySpan<T> TransformCorners<T>(List<T> corners, ref T[] buffer, in Matrix3x2 transform, float alpha) where T : struct, IVertex
    {
        if (buffer.Length < corners.Count)
            buffer = new T[corners.Count * 2];
        Span<T> transformed = buffer.AsSpan(0, corners.Count);
        CollectionsMarshal.AsSpan(corners).CopyTo(transformed);
        foreach (ref T corner in transformed)
            (corner.Position, corner.Color) = (Vector2.Transform(corner.Position, transform), Fade(corner.Color, alpha));
        return transformed;
    }

    static uint Fade(uint color, float alpha) => color & 0xFFFFFF | (uint)((color >> 24) * Math.Clamp(alpha, 0, 1) + 0.5f) << 24;
}
