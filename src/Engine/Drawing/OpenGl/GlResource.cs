using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Something on the graphics card. Whoever lets go of it, on whatever thread, the painter deletes it before its next picture.</summary>
abstract class GlResource(GlRenderer renderer)
{
    bool _isReleased;

    /// <summary>False once another painter draws: the thing must be made anew there.</summary>
    public bool BelongsTo(GlRenderer other) => renderer == other;

    /// <summary>What it takes there.</summary>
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
