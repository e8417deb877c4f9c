using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// A buffer that is filled anew for every draw call. A part that may still be drawn from is never written again: waiting for it would cost half the frame.
/// </summary>
sealed unsafe class GlStreamBuffer<T>(GL gl, BufferTargetARB kind) where T : unmanaged
{
    readonly uint _id = gl.GenBuffer();
    int _position, _capacity;

    public long Bytes => (long)_capacity * sizeof(T);
    public void Bind() => gl.BindBuffer(kind, _id);

    /// <summary>Where the items begin, counted in items.</summary>
    public int Write(ReadOnlySpan<T> items)
    {
        if (_position + items.Length > _capacity)
        {
            _capacity = Math.Max(_capacity, (int)BitOperations.RoundUpToPowerOf2((uint)items.Length * 8));   // not anew for every picture with one thing more
            _position = 0;
            gl.BufferData(kind, (nuint)(_capacity * sizeof(T)), null, BufferUsageARB.StreamDraw);
        }
        void* mapped = gl.MapBufferRange(kind, _position * sizeof(T), (nuint)(items.Length * sizeof(T)), MapBufferAccessMask.WriteBit | MapBufferAccessMask.UnsynchronizedBit | MapBufferAccessMask.InvalidateRangeBit);
        items.CopyTo(new(mapped, items.Length));
        gl.UnmapBuffer(kind);
        _position += items.Length;
        return _position - items.Length;
    }
}
