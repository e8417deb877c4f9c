using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A resource on the GPU. Can be released on any thread; the renderer deletes it the next time it starts rendering.</summary>
abstract class GlResource(GlRenderer renderer)
{
    bool _isReleased;

    /// <summary>Returns whether the given renderer created this resource. If not, it has to be recreated.</summary>
    public bool BelongsTo(GlRenderer other) => renderer == other;

    /// <summary>The GPU memory the resource uses.</summary>
    public long Bytes { get; protected init; }

    public void Release()
    {
        if (_isReleased)
            return;
        _isReleased = true;
        GC.SuppressFinalize(this);
        renderer.QueueDelete(this);
    }

    public abstract void Delete(GL gl);

    ~GlResource() => Release();
}
