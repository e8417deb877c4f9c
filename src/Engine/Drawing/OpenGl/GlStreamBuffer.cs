using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A buffer that is refilled for every draw call. Never overwrites data still in use, because waiting for the GPU would cost half the frame.</summary>
sealed unsafe class GlStreamBuffer<T>(GL gl, BufferTargetARB kind) where T : unmanaged
{
    readonly uint _id = gl.GenBuffer();
    int _position, _capacity;

    public long Bytes => (long)_capacity * sizeof(T);
    public void Bind() => gl.BindBuffer(kind, _id);

    /// <summary>Writes the items and returns the index of the first one.</summary>
    public int Write(ReadOnlySpan<T> items)
    {
        if (_position + items.Length > _capacity)
        {
            _capacity = Math.Max(_capacity, (int)BitOperations.RoundUpToPowerOf2((uint)items.Length * 8));   // leave room to grow, so that a slightly larger frame doesn't need a new buffer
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
