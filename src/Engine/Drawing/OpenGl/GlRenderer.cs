using System.Collections.Concurrent;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Renders with OpenGL 3.3, using the context that is current when the renderer is created.</summary>
sealed class GlRenderer : IRenderer, IDisposable
{
    readonly GL _gl;
    readonly GlProgram _defaultProgram;
    readonly Texture _white = new(1, 1) { Pixels = { [0] = uint.MaxValue } };
    readonly GlBatch<Vertex> _batch;
    readonly GlBatch<WideVertex> _wideBatch;
    readonly Action<Texture?> _bind;
    readonly ConcurrentQueue<GlResource> _released = new();

    // The current target, and the state for the next triangles.
    RenderTexture? _target;
    Vector2 _targetSize;
    Box? _clip;
    GlProgram? _program;
    Texture? _texture;
    Shader? _shader;
    ShaderValues? _values;
    int _valuesVersion;
    bool _isOpaque;
    long _textureBytes;
    GlFrameCapture? _capture;

    /// <param name="getProcAddress">Looks up OpenGL functions by name.</param>
    public GlRenderer(Func<string, nint> getProcAddress)
    {
        _gl = GL.GetApi(getProcAddress);
        const VertexAttribPointerType floatType = VertexAttribPointerType.Float, byteType = VertexAttribPointerType.UnsignedByte;
        _batch = new(_gl, (GlProgram.Position, 2, floatType), (GlProgram.Tint, 4, byteType), (GlProgram.Uv0, 2, floatType));
        _wideBatch = new(_gl, (GlProgram.Position, 2, floatType), (GlProgram.Tint, 4, byteType),
            (GlProgram.Uv0, 4, floatType), (GlProgram.Uv1, 4, floatType), (GlProgram.Uv2, 4, floatType), (GlProgram.Uv3, 4, floatType), (GlProgram.Normal, 3, floatType));
        _defaultProgram = GlProgram.CreateDefault(this, _gl);
        _bind = t => Bind(t ?? _white);
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    public int DrawCalls { get; private set; }
    public long Bytes => _textureBytes + _batch.Bytes + _wideBatch.Bytes + (_capture?.Bytes ?? 0);
    public Matrix3x2 View { get; private set; }

    /// <summary>The number of textures and shaders on the GPU.</summary>
    public int ResourceCount { get; private set; }

    public void Begin(RenderTexture? target, in Matrix3x2 view, Color? clear)
    {
        DeleteReleased();
        _capture?.Collect();
        (_target, View, _program) = (target, view, null);
        _targetSize = target is null ? Loop.Host.Size : new(target.Width, target.Height);
        Clip = null;
        BindTarget(target);
        _gl.Viewport(0, 0, (uint)_targetSize.X, (uint)_targetSize.Y);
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

    public void Use(Texture? texture, Shader? shader = null, ShaderValues? values = null)
    {
        texture ??= _white;
        bool sameShader = _program is not null && shader == _shader && (shader is null || values == _values && _valuesVersion == ShaderValues.Version);
        if (sameShader && texture == _texture && !texture.IsStale)
            return;
        Flush();
        if (!sameShader)
            UseShader(shader, values);
        Bind(texture);
        _texture = texture;
    }

    public void DrawTriangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices) => PrepareBatch(_batch, vertices.Length).Add(vertices, indices);
    public void DrawQuads(ReadOnlySpan<Vertex> corners, bool isOpaque) => PrepareBatch(_batch, corners.Length, isOpaque).AddQuads(corners);
    public void DrawQuads(ReadOnlySpan<WideVertex> corners) => PrepareBatch(_wideBatch, corners.Length).AddQuads(corners);

    public void DeleteReleased()
    {
        Flush();   // pending triangles may still use the released resources
        while (_released.TryDequeue(out GlResource? resource))
        {
            resource.Delete(_gl);
            ResourceCount--;
            _textureBytes -= resource.Bytes;
        }
    }

    public Texture ReadPixels(RenderTexture? target)
    {
        Flush();
        BindTarget(target);
        var capture = target is null ? new Texture((int)Loop.Host.Size.X, (int)Loop.Host.Size.Y) : new Texture(target.Width, target.Height);
        _gl.ReadPixels<uint>(0, 0, (uint)capture.Width, (uint)capture.Height, PixelFormat.Rgba, PixelType.UnsignedByte, capture.Pixels);
        if (target is null)
            foreach (ref uint pixel in capture.Pixels.AsSpan())
                pixel |= 0xFF000000;   // the window is always opaque, so ignore its alpha channel
        BindTarget(_target);
        if (_texture is not null)
            Bind(_texture);
        return capture;
    }

    public Task<byte[]>? CaptureJpeg(Box area, int width, int height)
    {
        Flush();
        Clip = null;   // otherwise, the capture would be clipped
        Task<byte[]>? capture = (_capture ??= new(_gl)).Capture(area, width, height);
        BindTarget(_target);
        return capture;
    }

    /// <summary>Draws all pending triangles. Call this at the end of the frame.</summary>
    public void Flush()
    {
        Draw(_batch);
        Draw(_wideBatch);
    }

    public void Dispose() => _gl.Dispose();

    internal void QueueDelete(GlResource resource) => _released.Enqueue(resource);

    /// <summary>Draws a batch. Opaque triangles are drawn without blending, so software renderers don't have to read the pixels behind them.</summary>
    void Draw<T>(GlBatch<T> batch) where T : unmanaged, IVertex
    {
        if (batch.IsEmpty)
            return;
        bool isOpaque = _shader is null && (_isOpaque || _texture?.GpuTexture?.IsOpaque == true) && batch.IsOpaque;
        if (isOpaque)
            _gl.Disable(EnableCap.Blend);
        batch.Draw();
        if (isOpaque)
            _gl.Enable(EnableCap.Blend);
        DrawCalls++;
    }

    /// <summary>Prepares a batch for more vertices. Flushes the other batch first to preserve the drawing order.</summary>
    GlBatch<T> PrepareBatch<T>(GlBatch<T> batch, int vertices, bool isOpaque = false) where T : unmanaged, IVertex
    {
        if (isOpaque != _isOpaque || !batch.HasRoom(vertices) || !(batch == (object)_batch ? _wideBatch.IsEmpty : _batch.IsEmpty))
            Flush();
        _isOpaque = isOpaque;
        return batch;
    }

    void UseShader(Shader? shader, ShaderValues? values)
    {
        GlProgram program = shader is null ? _defaultProgram : GetOrCreate(shader);
        if (program != _program)
            program.Use(View, _targetSize);
        program.SetValues(values, shader?.Values, _bind);
        _program = program;
        _shader = shader;
        _values = values;
        _valuesVersion = ShaderValues.Version;
    }

    GlProgram GetOrCreate(Shader shader)
    {
        if (shader.GpuProgram?.BelongsTo(this) == true)
            return shader.GpuProgram;
        ResourceCount++;
        return shader.GpuProgram = GlProgram.Create(shader, this, _gl);
    }

    GlTexture GetOrCreate(Texture texture)
    {
        if (texture.GpuTexture?.BelongsTo(this) == true)
            return texture.GpuTexture;
        ResourceCount++;
        texture.IsStale = true;
        texture.GpuTexture = new GlTexture(this, _gl, texture);
        _textureBytes += texture.GpuTexture.Bytes;
        return texture.GpuTexture;
    }

    void Bind(Texture texture) => GetOrCreate(texture).Bind(texture);

    void BindTarget(RenderTexture? target)
    {
        if (target is null)
            _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        else
            GetOrCreate(target).BindAsTarget();
    }
}
