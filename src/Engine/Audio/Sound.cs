using System.Numerics;

namespace Engine;

/// <summary>A recording, in one or two channels. One that is written down as a recipe is baked when it is first heard.</summary>
public sealed class Sound : ISized
{
    readonly Lazy<CompressedSamples> _samples;
    readonly int _channels;

    /// <param name="samples">At AudioOut.Rate; those of two channels in turns.</param>
    internal Sound(CompressedSamples samples, int channels) => (_samples, _channels, Frames) = (new(samples), channels, samples.Length / channels);

    /// <param name="bake">Gives so many samples, on any thread.</param>
    internal Sound(int frames, Func<CompressedSamples> bake) => (_samples, _channels, Frames) = (new(bake), 1, frames);

    /// <summary>In seconds.</summary>
    public float Length => Frames / (float)AudioOut.Rate;

    internal int Frames { get; }
    internal CompressedSamples Samples => _samples.Value;

    /// <summary>A sound device can't wait for the baking; everybody else does.</summary>
    internal bool IsReady => _samples.IsValueCreated || !Loop.Host.HasSound;

    internal Task Prepare() => IsReady ? Task.CompletedTask : Worker.Run(() => Samples.Length);

    /// <summary>Left and right, at any moment between two frames. After the last comes the first, as in a loop.</summary>
    internal Vector2 At(double frame)
    {
        int before = (int)frame, after = before + 1 < Frames ? before + 1 : 0;
        return Vector2.Lerp(At(before), At(after), (float)(frame - before));
    }

    Vector2 At(int frame)
    {
        CompressedSamples samples = _samples.Value;
        return _channels == 1 ? new(samples[frame]) : new(samples[2 * frame], samples[2 * frame + 1]);
    }

    long ISized.Size => _samples.IsValueCreated ? Samples.Length : 0;
}
