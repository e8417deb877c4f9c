using System.Buffers;

namespace Engine;

/// <summary>Silence to write a wave on that is needed for a moment only: the thousand tones of a tune share it.</summary>
readonly ref struct Scratch
{
    readonly float[] _buffer;

    public Scratch(int frames)
    {
        _buffer = ArrayPool<float>.Shared.Rent(frames);
        Wave = _buffer.AsSpan(0, frames);
        Wave.Clear();
    }

    public Span<float> Wave { get; }

    public void Dispose() => ArrayPool<float>.Shared.Return(_buffer);
}
