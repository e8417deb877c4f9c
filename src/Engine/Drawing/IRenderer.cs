using System.Numerics;

namespace Engine;

/// <summary>Draws triangles to the window or a texture. Consecutive calls with the same texture, shader, values and clip share a draw call.</summary>
public interface IRenderer
{
    /// <summary>
    /// Starts rendering to a texture, or to the window if `target` is null. Keeps its contents unless `clear` is set. `view` transforms world positions to
    /// pixels, counted from the bottom-left corner.
    /// </summary>
    void Begin(RenderTexture? target, in Matrix3x2 view, Color? clear);

    /// <summary>The current transform from world positions to pixels.</summary>
    Matrix3x2 View { get; }

    /// <summary>Sets the texture and shader for subsequent triangles. The default texture is plain white; the default shader multiplies texture and colour.</summary>
    void Use(Texture? texture, Shader? shader = null, ShaderValues? values = null);

    /// <summary>The clip rectangle in the target's pixels, or null for no clipping.</summary>
    Box? Clip { get; set; }

    /// <summary>Draws indexed triangles, with three indices each.</summary>
    void DrawTriangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices);

    /// <summary>Draws quads with four vertices each: bottom-left, top-left, top-right, bottom-right.</summary>
    /// <param name="isOpaque">Whether this part of the texture is fully opaque, so it can be drawn without blending.</param>
    void DrawQuads(ReadOnlySpan<Vertex> corners, bool isOpaque = false);
    void DrawQuads(ReadOnlySpan<WideVertex> corners);

    /// <summary>Returns a copy of the target's current pixels, or the window's if the target is null.</summary>
    Texture ReadPixels(RenderTexture? target);

    /// <summary>Captures part of the window as a JPEG of the given size, which is ready a few frames later. Returns null if too many captures are pending.</summary>
    Task<byte[]>? CaptureJpeg(Box area, int width, int height);

    /// <summary>Deletes released resources from the GPU. Begin does this automatically.</summary>
    void DeleteReleased();

    /// <summary>The number of draw calls since the renderer was created.</summary>
    int DrawCalls { get; }

    /// <summary>The GPU memory used by textures and buffers. Can be read from any thread.</summary>
    long Bytes { get; }
}
