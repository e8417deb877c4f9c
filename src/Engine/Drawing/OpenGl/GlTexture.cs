using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>The GPU copy of a texture.</summary>
sealed unsafe class GlTexture : GlResource
{
    readonly GL _gl;
    readonly uint _id;
    uint _framebuffer;
    bool _repeats;

    public GlTexture(GlRenderer renderer, GL gl, Texture texture) : base(renderer)
    {
        _gl = gl;
        _id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, _id);
        int levels = texture.MipLevelCount;
        Set(TextureParameterName.TextureMaxLevel, levels - 1);
        for (int level = 0; level < levels; level++)
        {
            (uint width, uint height) = (GetMipSize(texture.Width, level), GetMipSize(texture.Height, level));
            gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, width, height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
            Bytes += width * height * sizeof(uint);
        }
        Set(TextureParameterName.TextureMinFilter, (int)(levels > 1 ? TextureMinFilter.LinearMipmapNearest : TextureMinFilter.Linear));
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, -0.45f);   // prefer the larger mipmap, because upscaling the smaller one would blur outlines
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        SetRepeats(texture.Repeats);
    }

    /// <summary>Whether every pixel is fully opaque.</summary>
    public bool IsOpaque { get; private set; }

    /// <summary>Binds the texture and uploads any changes.</summary>
    public void Bind(Texture texture)
    {
        _gl.BindTexture(TextureTarget.Texture2D, _id);
        texture.TidyCallsSinceDrawn = 0;
        if (texture.Repeats != _repeats)
            SetRepeats(texture.Repeats);
        if (!texture.IsStale)
            return;
        foreach (TexturePatch patch in texture.TakeChanges())
        {
            SKBitmap largest = patch.Mipmaps[0];
            IsOpaque = (largest.Width, largest.Height) == (texture.Width, texture.Height) && SkiaExtensions.AreOpaque(largest.GetRgbaPixels());
            for (int level = 0; level < patch.Mipmaps.Length; level++)
            {
                using SKBitmap pixels = patch.Mipmaps[level];
                _gl.TexSubImage2D(TextureTarget.Texture2D, level, patch.X >> level, patch.Y >> level, (uint)pixels.Width, (uint)pixels.Height,
                    PixelFormat.Rgba, PixelType.UnsignedByte, (void*)pixels.GetPixels());
            }
        }
    }

    /// <summary>Binds the texture as the render target. It starts out transparent.</summary>
    public void BindAsTarget()
    {
        bool isNew = _framebuffer == 0;
        if (isNew)
            _framebuffer = _gl.GenFramebuffer();
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _framebuffer);
        if (!isNew)
            return;
        _gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, _id, 0);
        _gl.ClearColor(0, 0, 0, 0);
        _gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    public override void Delete(GL gl)
    {
        gl.DeleteTexture(_id);
        if (_framebuffer != 0)
            gl.DeleteFramebuffer(_framebuffer);
    }

    static uint GetMipSize(int side, int level) => (uint)SkiaExtensions.GetMipSize(side, level);

    void SetRepeats(bool repeats)
    {
        _repeats = repeats;
        int wrap = (int)(repeats ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);
    }

    void Set(TextureParameterName name, int value) => _gl.TexParameter(TextureTarget.Texture2D, name, value);
}
