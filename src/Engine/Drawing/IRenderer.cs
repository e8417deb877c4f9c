using System.Numerics;

namespace Engine;

/// <summary>
/// Draws triangles into the window or a texture. What follows each other with the same texture, shader, values and clip becomes one draw call,
/// so whoever draws need not batch.
/// </summary>
public interface IRenderer
{
    /// <summary>Begins a picture: 'view' takes points of the world to pixels of the target, from its bottom-left corner. Null as target is the window; without a colour what is there stays.</summary>
    void Begin(TargetTexture? target, in Matrix3x2 view, Color? clear);

    /// <summary>Of the picture that was begun last.</summary>
    Matrix3x2 View { get; }

    /// <summary>For all that follows. No texture is plain white; no shader is texture times colour.</summary>
    void Use(Texture? texture, Shader? shader = null, ShaderValues? values = null);

    /// <summary>In pixels of the target; null for all of it.</summary>
    Box? Clip { get; set; }

    /// <summary>Three indices a triangle.</summary>
    void DrawTriangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices);

    /// <summary>Four vertices each: bottom-left, top-left, top-right, bottom-right.</summary>
    /// <param name="isOpaque">In this part of the texture there is nothing that anything could shine through.</param>
    void DrawQuads(ReadOnlySpan<Vertex> corners, bool isOpaque = false);
    void DrawQuads(ReadOnlySpan<WideVertex> corners);

    /// <summary>What the target (null: the window) shows so far.</summary>
    Texture ReadPixels(TargetTexture? target);

    /// <summary>A part of what the window shows so far, in another size: a JPEG file, some frames later. Null while the last ones still keep the machine busy.</summary>
    Task<byte[]>? CaptureJpeg(Box part, int width, int height);

    /// <summary>Takes from the graphics card what has been let go of. Each picture begins with it.</summary>
    void DeleteReleased();

    /// <summary>Since the painter was made.</summary>
    int DrawCalls { get; }

    /// <summary>Of textures and buffers on the graphics card. Any thread.</summary>
    long Bytes { get; }
}
