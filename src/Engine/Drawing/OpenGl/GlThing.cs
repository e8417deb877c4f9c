using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Something on the graphics card. Whoever lets go of it, on whatever thread, the painter deletes it before its next picture.</summary>
abstract class GlThing(GlPainter painter)
{
    bool _isFree;

    /// <summary>False once another painter draws: the thing must be made anew there.</summary>
    public bool IsOf(GlPainter other) => painter == other;

    /// <summary>What it takes there.</summary>
    public long Bytes { get; protected init; }

    public void Free()
    {
        if (_isFree)
            return;
        _isFree = true;
        GC.SuppressFinalize(this);
        painter.DeleteSoon(this);
    }

    public abstract void Delete(GL gl);

    ~GlThing() => Free();
}
