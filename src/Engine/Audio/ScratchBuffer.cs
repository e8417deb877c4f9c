using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A zeroed buffer for temporary samples. It is unmanaged because tunes are so long that the garbage collector would keep the memory for the rest of the game.
/// </summary>
readonly unsafe ref struct ScratchBuffer(int frames)
{
    readonly float* _buffer = (float*)NativeMemory.AllocZeroed((nuint)frames, sizeof(float));

    public Span<float> Samples => new(_buffer, frames);

    public void Dispose() => NativeMemory.Free(_buffer);
}
