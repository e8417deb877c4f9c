namespace Engine;

/// <summary>A sound, described by its layers.</summary>
class SoundRecipe
{
    const float MaxPeak = -1, LoudnessWindow = 0.05f;

    /// <summary>The volume of its loudest moment in dBFS.</summary>
    public float Loud = -20;
    public SoundLayer[] Layers = [];

    /// <summary>The length of a looping sound, in seconds. Whatever rings for longer wraps around to the start.</summary>
    public float Loop;

    /// <summary>How much the pitch of other variants may differ, as a fraction. Use 0 for melodies, so they stay in tune with the music.</summary>
    public float Detune = 0.05f;

    public virtual int Frames => FramesOf(Layers, loop: Loop);

    /// <summary>Other variants have different noise, and slightly different pitch and volume.</summary>
    public CompressedSamples Bake(Random dice, bool isOther)
    {
        float Off(float range) => isOther ? (dice.NextSingle() * 2 - 1) * range : 0;
        using var scratch = new ScratchBuffer(Frames);
        Span<float> sum = scratch.Wave;
        Mix(sum, dice, pitch: 1 + Off(Detune));
        float peak = 0;
        foreach (float sample in sum)
            peak = MathF.Max(peak, MathF.Abs(sample));
        if (peak == 0)
            throw new FormatException("It can't be heard.");
        float gain = MathF.Min(Decibels.ToLinear(Loud + Off(1.5f)) / PeakLoudness(sum), Decibels.ToLinear(MaxPeak) / peak);
        return new(sum, gain);
    }

    protected virtual void Mix(Span<float> sum, Random dice, float pitch) => Mix(Layers, sum, dice, pitch, loop: Loop);

    protected static void Mix(SoundLayer[] layers, Span<float> sum, Random dice, float pitch, float longer = 0, float loop = 0)
    {
        foreach (SoundLayer layer in layers)
            foreach ((float at, float higher, float gain) in layer.Repeats())
            {
                using var scratch = new ScratchBuffer(layer.FrameCount(longer, loop));
                layer.Bake(scratch.Wave, dice, pitch * higher);
                Add(scratch.Wave, sum, SoundLayer.ToFrames(at), gain);
            }
    }

    /// <summary>Adds a wave to the sum. Anything beyond the end wraps around to the start.</summary>
    protected static void Add(ReadOnlySpan<float> wave, Span<float> sum, int at, float gain = 1)
    {
        Span<float> here = sum[(at % sum.Length)..];
        int count = Math.Min(wave.Length, here.Length);
        for (int i = 0; i < count; i++)
            here[i] += wave[i] * gain;
        if (count < wave.Length)
            Add(wave[count..], sum, 0, gain);
    }

    protected static int FramesOf(SoundLayer[] layers, float longer = 0, float loop = 0) =>
        loop > 0 ? SoundLayer.ToFrames(loop) : layers.Max(l => SoundLayer.ToFrames(l.Repeats().Last().At) + l.FrameCount(longer));

    /// <summary>Returns the highest RMS of any short window.</summary>
    static float PeakLoudness(ReadOnlySpan<float> samples)
    {
        int moment = Math.Min(SoundLayer.ToFrames(LoudnessWindow), samples.Length);
        double sum = 0, loudest = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            sum += samples[i] * samples[i] - (i < moment ? 0 : samples[i - moment] * samples[i - moment]);
            loudest = Math.Max(loudest, sum);
        }
        return (float)Math.Sqrt(loudest / moment);
    }
}
