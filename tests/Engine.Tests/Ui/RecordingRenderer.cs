using System.Numerics;

namespace Engine.Tests.Ui;

/// <summary>Records the bounds, colour and clip area of each quad instead of drawing it.</summary>
sealed class RecordingRenderer : IRenderer
{
    public readonly List<(Box Quad, uint Color, Box? Clip)> Drawn = [];
    public Box? Clip { get; set; }
    public Matrix3x2 View { get; private set; }
    public int DrawCalls => Drawn.Count;
    public long Bytes => 0;

    public void Begin(RenderTexture? target, in Matrix3x2 view, Color? clear)
    {
        View = view;
        Drawn.Clear();
    }

    public void Use(Texture? texture, Shader? shader = null, ShaderValues? values = null) { }
    public void DrawTriangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices) { }

    public void DrawQuads(ReadOnlySpan<Vertex> corners, bool isOpaque = false)
    {
        for (int i = 0; i < corners.Length; i += 4)
            Drawn.Add((new(corners[i].Position, corners[i + 2].Position), corners[i].Color, Clip));
    }

    public void DrawQuads(ReadOnlySpan<WideVertex> corners)
    {
        for (int i = 0; i < corners.Length; i += 4)
            Drawn.Add((new(corners[i].Position, corners[i + 2].Position), corners[i].Color, Clip));
    }

    public void DeleteReleased() { }
    public Texture ReadPixels(RenderTexture? target) => throw new NotSupportedException();
    public Task<byte[]>? CaptureJpeg(Box part, int width, int height) => null;
}
