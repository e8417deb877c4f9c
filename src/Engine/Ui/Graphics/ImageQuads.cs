using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The quads of an image, in its object's units. They are kept until it changes; drawing only moves and fades them.</summary>
sealed class ImageQuads
{
    static Vertex[] _drawn = [];
    static WideVertex[] _drawnWide = [];
    readonly List<Vertex> _corners = [];
    readonly List<WideVertex> _reshaped = [];
    uint _color;

    public ReadOnlySpan<Vertex> Corners => CollectionsMarshal.AsSpan(_corners);
    public bool AreReshaped { get; private set; }

    public void Clear(Color color)
    {
        _corners.Clear();
        AreReshaped = false;
        _color = color.Packed;
    }

    /// <summary>Where it goes, and its part of the texture.</summary>
    public void Add(Box place, Box part)
    {
        AddCorner(place.Low, part.Low);
        AddCorner(new(place.Low.X, place.High.Y), new(part.Low.X, part.High.Y));
        AddCorner(place.High, part.High);
        AddCorner(new(place.High.X, place.Low.Y), new(part.High.X, part.Low.Y));
    }

    public void AddCorner(Vector2 place, Vector2 uv) => _corners.Add(new(place, _color, uv));

    public void Reshape(Component by)
    {
        if (!AreReshaped)
        {
            AreReshaped = true;
            _reshaped.Clear();
            foreach (Vertex v in _corners)
                _reshaped.Add(new() { Position = v.Position, Color = v.Color, Uv0 = new(v.Uv, 0, 0) });
        }
        Guard.Call(by, _reshaped, static (by, corners) => ((IReshape)by).Reshape(corners));
    }

    public void Draw(IPainter painter, in Matrix3x2 place, float alpha)
    {
        if (!AreReshaped)
            painter.Quads(Placed(_corners, ref _drawn, place, alpha));
        else
            painter.Quads(Placed(_reshaped, ref _drawnWide, place, alpha));
    }

    static ReadOnlySpan<T> Placed<T>(List<T> corners, ref T[] room, in Matrix3x2 place, float alpha) where T : struct, IVertex
    {
        if (room.Length < corners.Count)
            room = new T[corners.Count * 2];
        Span<T> placed = room.AsSpan(0, corners.Count);
        CollectionsMarshal.AsSpan(corners).CopyTo(placed);
        foreach (ref T corner in placed)
            (corner.Position, corner.Color) = (Vector2.Transform(corner.Position, place), Faded(corner.Color, alpha));
        return placed;
    }

    static uint Faded(uint color, float alpha) => color & 0xFFFFFF | (uint)((color >> 24) * Math.Clamp(alpha, 0, 1) + 0.5f) << 24;
}
