using System.Collections.Concurrent;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws with OpenGL 3.3, in the context that is current when it is made.</summary>
sealed class GlPainter : IPainter, IDisposable
{
    readonly GL _gl;
    readonly GlProgram _plain;
    readonly Texture _white = new(1, 1) { Pixels = { [0] = uint.MaxValue } };
    readonly GlBatch<Vertex> _batch;
    readonly GlBatch<WideVertex> _wideBatch;
    readonly Action<Texture?> _bind;
    readonly ConcurrentQueue<GlThing> _unneeded = new();

    // The picture that is being drawn, and what its next triangles are drawn with.
    TargetTexture? _target;
    Vector2 _pixels;
    Box? _clip;
    GlProgram? _program;
    Texture? _texture;
    Shader? _shader;
    Values? _values;
    int _valueChanges;
    bool _hide;
    long _textureBytes;
    GlFilm? _film;

    /// <param name="getProcAddress">Finds OpenGL's functions by name.</param>
    public GlPainter(Func<string, nint> getProcAddress)
    {
        _gl = GL.GetApi(getProcAddress);
        const VertexAttribPointerType number = VertexAttribPointerType.Float, share = VertexAttribPointerType.UnsignedByte;
        _batch = new(_gl, (GlProgram.Position, 2, number), (GlProgram.Tint, 4, share), (GlProgram.Uv0, 2, number));
        _wideBatch = new(_gl, (GlProgram.Position, 2, number), (GlProgram.Tint, 4, share),
            (GlProgram.Uv0, 4, number), (GlProgram.Uv1, 4, number), (GlProgram.Uv2, 4, number), (GlProgram.Uv3, 4, number), (GlProgram.Normal, 3, number));
        _plain = GlProgram.Plain(this, _gl);
        _bind = t => Bind(t ?? _white);
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    public int DrawCalls { get; private set; }
    public long Bytes => _textureBytes + _batch.Bytes + _wideBatch.Bytes + (_film?.Bytes ?? 0);
    public Matrix3x2 View { get; private set; }

    /// <summary>Textures and shaders on the card.</summary>
    public int Things { get; private set; }

    public void Begin(TargetTexture? target, in Matrix3x2 view, Color? clear)
    {
        DeleteUnneeded();
        _film?.Fetch();
        (_target, View, _program) = (target, view, null);
        _pixels = target is null ? Loop.Host.Size : new(target.Width, target.Height);
        Clip = null;
        BindTarget(target);
        _gl.Viewport(0, 0, (uint)_pixels.X, (uint)_pixels.Y);
        if (clear is { } c)
        {
            _gl.ClearColor(c.R * c.A, c.G * c.A, c.B * c.A, c.A);
            _gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        Use(null);
    }

    public Box? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value)
                return;
            Flush();
            _clip = value;
            if (value is not { } box)
            {
                _gl.Disable(EnableCap.ScissorTest);
                return;
            }
            (int x, int y) = ((int)MathF.Round(box.Low.X), (int)MathF.Round(box.Low.Y));
            _gl.Enable(EnableCap.ScissorTest);
            _gl.Scissor(x, y, (uint)Math.Max(0, MathF.Round(box.High.X) - x), (uint)Math.Max(0, MathF.Round(box.High.Y) - y));
        }
    }

    public void Use(Texture? texture, Shader? shader = null, Values? values = null)
    {
        texture ??= _white;
        bool sameShader = _program is not null && shader == _shader && (shader is null || values == _values && _valueChanges == Values.Changes);
        if (sameShader && texture == _texture && !texture.IsStale)
            return;
        Flush();
        if (!sameShader)
            UseShader(shader, values);
        Bind(texture);
        _texture = texture;
    }

    public void Triangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices) => Room(_batch, vertices.Length).Add(vertices, indices);
    public void Quads(ReadOnlySpan<Vertex> corners, bool hide) => Room(_batch, corners.Length, hide).AddQuads(corners);
    public void Quads(ReadOnlySpan<WideVertex> corners) => Room(_wideBatch, corners.Length).AddQuads(corners);

    public void DeleteUnneeded()
    {
        Flush();   // it may be what the last triangles are drawn with
        while (_unneeded.TryDequeue(out GlThing? thing))
        {
            thing.Delete(_gl);
            Things--;
            _textureBytes -= thing.Bytes;
        }
    }

    public Texture Read(TargetTexture? target)
    {
        Flush();
        BindTarget(target);
        var picture = target is null ? new Texture((int)Loop.Host.Size.X, (int)Loop.Host.Size.Y) : new Texture(target.Width, target.Height);
        _gl.ReadPixels<uint>(0, 0, (uint)picture.Width, (uint)picture.Height, PixelFormat.Rgba, PixelType.UnsignedByte, picture.Pixels);
        if (target is null)
            foreach (ref uint pixel in picture.Pixels.AsSpan())
                pixel |= 0xFF000000;   // a window is opaque, whatever was drawn
        BindTarget(_target);
        if (_texture is not null)
            Bind(_texture);
        return picture;
    }

    public Task<byte[]>? Film(Box part, int width, int height)
    {
        Flush();
        Clip = null;   // it would cut the copy as well
        Task<byte[]>? picture = (_film ??= new(_gl)).Take(part, width, height);
        BindTarget(_target);
        return picture;
    }

    /// <summary>Sends what still waits: the window's picture is complete.</summary>
    public void Flush()
    {
        Draw(_batch);
        Draw(_wideBatch);
    }

    public void Dispose() => _gl.Dispose();

    internal void DeleteSoon(GlThing thing) => _unneeded.Enqueue(thing);

    /// <summary>What hides all behind it isn't mixed with it. Where the processor draws, it then leaves out what is hidden.</summary>
    void Draw<T>(GlBatch<T> batch) where T : unmanaged, IVertex
    {
        if (batch.IsEmpty)
            return;
        bool hides = _shader is null && (_hide || _texture?.OnCard?.IsOpaque == true) && batch.IsOpaque;
        if (hides)
            _gl.Disable(EnableCap.Blend);
        batch.Draw();
        if (hides)
            _gl.Enable(EnableCap.Blend);
        DrawCalls++;
    }

    /// <summary>Only one of the two batches waits at a time, or the order would be lost.</summary>
    GlBatch<T> Room<T>(GlBatch<T> batch, int vertices, bool hide = false) where T : unmanaged, IVertex
    {
        if (hide != _hide || !batch.HasRoom(vertices) || !(batch == (object)_batch ? _wideBatch.IsEmpty : _batch.IsEmpty))
            Flush();
        _hide = hide;
        return batch;
    }

    void UseShader(Shader? shader, Values? values)
    {
        GlProgram program = shader is null ? _plain : OnCard(shader);
        if (program != _program)
            program.Use(View, _pixels);
        program.SetValues(values, shader?.Values, _bind);
        _program = program;
        _shader = shader;
        _values = values;
        _valueChanges = Values.Changes;
    }

    GlProgram OnCard(Shader shader)
    {
        if (shader.OnCard?.IsOf(this) == true)
            return shader.OnCard;
        Things++;
        return shader.OnCard = GlProgram.Of(shader, this, _gl);
    }

    GlTexture OnCard(Texture texture)
    {
        if (texture.OnCard?.IsOf(this) == true)
            return texture.OnCard;
        Things++;
        texture.IsStale = true;
        texture.OnCard = new GlTexture(this, _gl, texture);
        _textureBytes += texture.OnCard.Bytes;
        return texture.OnCard;
    }

    void Bind(Texture texture) => OnCard(texture).Bind(texture);

    void BindTarget(TargetTexture? target)
    {
        if (target is null)
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        else
            OnCard(target).BindAsTarget();
    }
}
