using System.Numerics;

namespace Engine;

/// <summary>A recording, in one or two channels.</summary>
public sealed class Sound : ISized
{
    readonly float[] _samples;
    readonly int _channels;

    /// <param name="samples">At AudioOut.Rate; those of two channels in turns.</param>
    internal Sound(float[] samples, int channels = 1) => (_samples, _channels) = (samples, channels);

    /// <summary>In seconds.</summary>
    public float Length => Frames / (float)AudioOut.Rate;

    internal int Frames => _samples.Length / _channels;
    internal ReadOnlySpan<float> Samples => _samples;

    /// <summary>Left and right, at any moment between two frames. After the last comes the first, as in a loop.</summary>
    internal Vector2 At(double frame)
    {
        int before = (int)frame, after = before + 1 < Frames ? before + 1 : 0;
        return Vector2.Lerp(At(before), At(after), (float)(frame - before));
    }

    Vector2 At(int frame) => _channels == 1 ? new(_samples[frame]) : new(_samples[2 * frame], _samples[2 * frame + 1]);

    long ISized.Size => _samples.Length * sizeof(float);
}
