using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// A buffer that is filled anew for every draw call. A part that may still be drawn from is never written again: waiting for it would cost half the frame.
/// </summary>
sealed unsafe class GlStream<T>(GL gl, BufferTargetARB kind) where T : unmanaged
{
    readonly uint _id = gl.GenBuffer();
    int _at, _room;

    public long Bytes => (long)_room * sizeof(T);
    public void Bind() => gl.BindBuffer(kind, _id);

    /// <summary>Where the items begin, counted in items.</summary>
    public int Write(ReadOnlySpan<T> items)
    {
        if (_at + items.Length > _room)
        {
            _room = Math.Max(_room, (int)BitOperations.RoundUpToPowerOf2((uint)items.Length * 8));   // not anew for every picture with one thing more
            _at = 0;
            gl.BufferData(kind, (nuint)(_room * sizeof(T)), null, BufferUsageARB.StreamDraw);
        }
        void* room = gl.MapBufferRange(kind, _at * sizeof(T), (nuint)(items.Length * sizeof(T)), MapBufferAccessMask.WriteBit | MapBufferAccessMask.UnsynchronizedBit | MapBufferAccessMask.InvalidateRangeBit);
        items.CopyTo(new(room, items.Length));
        gl.UnmapBuffer(kind);
        _at += items.Length;
        return _at - items.Length;
    }
}
