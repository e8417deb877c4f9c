using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Draws debug shapes on top of everything, for the current frame only. Anything beyond 16,384 vertices is dropped.</summary>
public sealed class DebugDraw
{
    const int MaxVertices = 16384;

    /// <summary>Draws in world space (metres), for every camera that renders to the window.</summary>
    public static readonly DebugDraw World = new(defaultWidth: 0.03f, unitScale: 0.01f);

    /// <summary>Draws in screen space (pixels).</summary>
    public static readonly DebugDraw Screen = new(defaultWidth: 2, unitScale: 1);

    readonly List<Vertex> _corners = [];
    readonly List<(Texture? Texture, int End)> _runs = [];
    readonly List<(TextBlock Text, Matrix3x2 Placement)> _texts = [];
    readonly float _defaultWidth, _unitScale;

    DebugDraw(float defaultWidth, float unitScale) => (_defaultWidth, _unitScale) = (defaultWidth, unitScale);

    /// <summary>The transform of everything drawn after setting it. Reset every frame.</summary>
    public Matrix3x2 Matrix = Matrix3x2.Identity;

    public void Line(Vector2 from, Vector2 to, Color color, float? width = null)
    {
        Vector2 along = Geometry.Normalize(to - from) * (width ?? _defaultWidth) / 2, side = new(-along.Y, along.X);
        Quad(from - side, from + side, to + side, to - side, color);
    }

    /// <summary>Draws a closed outline through the points.</summary>
    public void Outline(ReadOnlySpan<Vector2> points, Color color, float? width = null)
    {
        for (int i = 0; i < points.Length; i++)
            Line(points[i], points[(i + 1) % points.Length], color, width);
    }

    public void Triangle(Vector2 a, Vector2 b, Vector2 c, Color color) => Quad(a, b, c, c, color);

    public void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color)
    {
        uint packed = color.Packed;
        Add(null, [new(a, packed, default), new(b, packed, default), new(c, packed, default), new(d, packed, default)]);
    }

    /// <summary>Draws a sprite with its pivot at the given point.</summary>
    public void Sprite(Sprite sprite, Vector2 position, Color? color = null)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        Vector2 low = position - sprite.Pivot * _unitScale;
        RendererExtensions.WriteCorners(corners, new(low, low + sprite.Size * _unitScale), sprite.Area, Matrix3x2.Identity, color ?? Color.White);
        Add(sprite.Texture, corners);
    }

    /// <summary>Draws text centred on the given point, in front of all other debug shapes.</summary>
    public void Text(string text, Vector2 position, Color color, float size = 15)
    {
        var block = new TextBlock { Text = text, FontSize = size, Color = color };
        _texts.Add((block, Matrix3x2.CreateTranslation(-block.Width / 2, block.Height / 2) * Matrix3x2.CreateScale(_unitScale) * Matrix3x2.CreateTranslation(position) * Matrix));
    }

    void Add(Texture? texture, ReadOnlySpan<Vertex> corners)
    {
        if (_corners.Count + corners.Length > MaxVertices)
            return;
        if (_runs.Count > 0 && _runs[^1].Texture == texture)
            _runs.RemoveAt(_runs.Count - 1);
        foreach (Vertex corner in corners)
            _corners.Add(corner with { Position = Vector2.Transform(corner.Position, Matrix) });
        _runs.Add((texture, _corners.Count));
    }

    bool IsUsed => _runs.Count + _texts.Count > 0;

    void Draw(IRenderer renderer, in Matrix3x2 view)
    {
        renderer.Begin(null, view, null);
        int from = 0;
        foreach ((Texture? texture, int end) in _runs)
        {
            renderer.Use(texture);
            renderer.DrawQuads(CollectionsMarshal.AsSpan(_corners)[from..end]);
            from = end;
        }
        foreach ((TextBlock text, Matrix3x2 transform) in _texts)
            text.Draw(renderer, transform, Color.White);
    }

    /// <summary>Discards everything drawn so far this frame.</summary>
    public void Clear()
    {
        Matrix = Matrix3x2.Identity;
        _corners.Clear();
        _runs.Clear();
        _texts.Clear();
    }

    static void DrawAll()
    {
        if (Loop.Host.Renderer is not { } renderer)
            return;
        if (World.IsUsed)
            foreach (Camera camera in Camera.WindowCameras)
                World.Draw(renderer, camera.ToPixels);
        if (Screen.IsUsed)
            Screen.Draw(renderer, Matrix3x2.Identity);
    }

    static void ClearAll()
    {
        World.Clear();
        Screen.Clear();
    }

    [AtStart]
    static void Begin()
    {
        ClearAll();
        Loop.AddCallback(FrameStep.Input, ClearAll);
        Loop.AddCallback(FrameStep.DebugDrawing, DrawAll);
    }
}
