using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A silent buffer for samples that are only needed briefly. Unmanaged, because tunes are so long that the garbage collector would hold on to the memory
/// for the rest of the game.
/// </summary>
readonly unsafe ref struct ScratchBuffer(int frames)
{
    readonly float* _buffer = (float*)NativeMemory.AllocZeroed((nuint)frames, sizeof(float));

    public Span<float> Wave => new(_buffer, frames);

    public void Dispose() => NativeMemory.Free(_buffer);
}
