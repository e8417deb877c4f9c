using System.Numerics;

namespace Engine;

/// <summary>A sound with one or two channels. If it is described by a recipe, it is baked when first played.</summary>
public sealed class Sound : ISized
{
    readonly Lazy<CompressedSamples> _samples;
    readonly int _channels;

    /// <param name="samples">The samples at the output's sample rate. In stereo, left and right alternate.</param>
    internal Sound(CompressedSamples samples, int channels) => (_samples, _channels, Frames) = (new(samples), channels, samples.Length / channels);

    /// <param name="bake">Creates one sample per frame. Called on any thread.</param>
    internal Sound(int frames, Func<CompressedSamples> bake) => (_samples, _channels, Frames) = (new(bake), 1, frames);

    /// <summary>The length in seconds.</summary>
    public float Length => Frames / (float)AudioOut.SampleRate;

    internal int Frames { get; }
    internal CompressedSamples Samples => _samples.Value;

    /// <summary>Whether the sound can be mixed now. With an audio device, the sound must be baked first, because the device can't wait.</summary>
    internal bool IsReady => _samples.IsValueCreated || !Loop.Host.HasSound;

    internal Task Prepare() => IsReady ? Task.CompletedTask : Worker.Run(() => Samples.Length);

    /// <summary>Returns the left and right samples, interpolated between two frames. The last frame is followed by the first, as in a loop.</summary>
    internal Vector2 SampleAt(double frame)
    {
        int before = (int)frame, after = before + 1 < Frames ? before + 1 : 0;
        return Vector2.Lerp(SampleAt(before), SampleAt(after), (float)(frame - before));
    }

    Vector2 SampleAt(int frame)
    {
        CompressedSamples samples = _samples.Value;
        return _channels == 1 ? new(samples[frame]) : new(samples[2 * frame], samples[2 * frame + 1]);
    }

    long ISized.Size => _samples.IsValueCreated ? Samples.Length : 0;
}
