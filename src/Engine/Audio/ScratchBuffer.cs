using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Silence to write a wave on that is needed for a moment only. A tune is so long that the collector would keep it for the rest of the game.</summary>
readonly unsafe ref struct ScratchBuffer(int frames)
{
    readonly float* _buffer = (float*)NativeMemory.AllocZeroed((nuint)frames, sizeof(float));

    public Span<float> Wave => new(_buffer, frames);

    public void Dispose() => NativeMemory.Free(_buffer);
}
