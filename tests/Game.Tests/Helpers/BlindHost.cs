using System.Numerics;
using Engine;

namespace Mirevale.Tests.Helpers;

/// <summary>Lets every picture be drawn and throws its triangles away: a frame then costs what the game does, and nothing that a graphics driver does.</summary>
class BlindHost : BareHost, IPainter
{
    /// <summary>A JPEG file for whoever films.</summary>
    public byte[]? Picture;

    public override IPainter Painter => this;

    public Matrix3x2 View { get; private set; }
    public Box? Clip { get; set; }
    public int DrawCalls => 0;
    public long Bytes => 0;

    public void Begin(TargetTexture? target, in Matrix3x2 view, Color? clear) => View = view;
    public void Use(Texture? texture, Shader? shader = null, Values? values = null) { }
    public void Triangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices) { }
    public void Quads(ReadOnlySpan<Vertex> corners, bool hide = false) { }
    public void Quads(ReadOnlySpan<WideVertex> corners) { }
    public void DeleteUnneeded() { }
    public Task<byte[]>? Film(Box part, int width, int height) => Picture is null ? null : Task.FromResult(Picture);
    public Texture Read(TargetTexture? target) => throw new NotSupportedException();
}
