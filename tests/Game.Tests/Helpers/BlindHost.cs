using System.Numerics;
using Engine;

namespace Mirevale.Tests.Helpers;

/// <summary>Lets every picture be drawn and throws its triangles away: a frame then costs what the game does, and nothing that a graphics driver does.</summary>
class BlindHost : BareHost, IRenderer
{
    /// <summary>A JPEG file for whoever films.</summary>
    public byte[]? Picture;

    public override IRenderer Renderer => this;

    public Matrix3x2 View { get; private set; }
    public Box? Clip { get; set; }
    public int DrawCalls => 0;
    public long Bytes => 0;

    public void Begin(TargetTexture? target, in Matrix3x2 view, Color? clear) => View = view;
    public void Use(Texture? texture, Shader? shader = null, ShaderValues? values = null) { }
    public void DrawTriangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices) { }
    public void DrawQuads(ReadOnlySpan<Vertex> corners, bool isOpaque = false) { }
    public void DrawQuads(ReadOnlySpan<WideVertex> corners) { }
    public void DeleteReleased() { }
    public Task<byte[]>? CaptureJpeg(Box part, int width, int height) => Picture is null ? null : Task.FromResult(Picture);
    public Texture ReadPixels(TargetTexture? target) => throw new NotSupportedException();
}
