using System.Numerics;
using Engine;

namespace Mirevale.Tests.Helpers;

/// <summary>Runs the game as if it were rendering, but discards all triangles, so measurements don't include the graphics driver.</summary>
class NullRenderHost : BareHost, IRenderer
{
    /// <summary>The file returned for every screen capture, or null if captures aren't supported.</summary>
    public byte[]? CapturedJpeg;

    public override IRenderer Renderer => this;

    public Matrix3x2 View { get; private set; }
    public Box? Clip { get; set; }
    public int DrawCalls => 0;
    public long Bytes => 0;

    public void Begin(RenderTexture? target, in Matrix3x2 view, Color? clear) => View = view;
    public void Use(Texture? texture, Shader? shader = null, ShaderValues? values = null) { }
    public void DrawTriangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices) { }
    public void DrawQuads(ReadOnlySpan<Vertex> corners, bool isOpaque = false) { }
    public void DrawQuads(ReadOnlySpan<WideVertex> corners) { }
    public void DeleteReleased() { }
    public Task<byte[]>? CaptureJpeg(Box part, int width, int height) => CapturedJpeg is null ? null : Task.FromResult(CapturedJpeg);
    public Texture ReadPixels(RenderTexture? target) => throw new NotSupportedException();
}
