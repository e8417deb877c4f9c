namespace Engine;

/// <summary>A sound, described by its layers.</summary>
class SoundRecipe
{
    const float MaxPeak = -1,   // dBFS
        LoudnessWindow = 0.05f;   // seconds

    /// <summary>The volume of the sound's loudest moment, in dBFS.</summary>
    public float Loud = -20;
    public SoundLayer[] Layers = [];

    /// <summary>The length of a looping sound, in seconds. Anything that rings longer wraps around to the start.</summary>
    public float Loop;

    /// <summary>How far a variant's pitch can differ from that of the first variant, as a fraction. Use 0 for melodies, so that they stay in tune with the music.</summary>
    public float Detune = 0.05f;

    public virtual int Frames => CountFrames(Layers, loop: Loop);

    /// <summary>Creates the samples. All variants but the first have different noise, and slightly different pitch and volume.</summary>
    public CompressedSamples Bake(Random random, bool isVariant)
    {
        float Vary(float range) => isVariant ? (random.NextSingle() * 2 - 1) * range : 0;
        using var scratch = new ScratchBuffer(Frames);
        Span<float> sum = scratch.Samples;
        Mix(sum, random, pitch: 1 + Vary(Detune));
        float peak = 0;
        foreach (float sample in sum)
            peak = MathF.Max(peak, MathF.Abs(sample));
        if (peak == 0)
            throw new FormatException("The sound is silent.");
        float gain = MathF.Min(Decibels.ToLinear(Loud + Vary(1.5f)) / MeasurePeakLoudness(sum), Decibels.ToLinear(MaxPeak) / peak);
        return new(sum, gain);
    }

    protected virtual void Mix(Span<float> sum, Random random, float pitch) => Mix(Layers, sum, random, pitch, loop: Loop);

    protected static void Mix(SoundLayer[] layers, Span<float> sum, Random random, float pitch, float heldSeconds = 0, float loop = 0)
    {
        foreach (SoundLayer layer in layers)
            foreach ((float start, float pitchFactor, float gain) in layer.GetRepetitions())
            {
                using var scratch = new ScratchBuffer(layer.CountFrames(heldSeconds, loop));
                layer.Bake(scratch.Samples, random, pitch * pitchFactor);
                Add(scratch.Samples, sum, SoundLayer.ToFrames(start), gain);
            }
    }

    /// <summary>Adds a wave to the sum. Anything beyond the end wraps around to the start.</summary>
    protected static void Add(ReadOnlySpan<float> wave, Span<float> sum, int start, float gain = 1)
    {
        Span<float> target = sum[(start % sum.Length)..];
        int count = Math.Min(wave.Length, target.Length);
        for (int i = 0; i < count; i++)
            target[i] += wave[i] * gain;
        if (count < wave.Length)
            Add(wave[count..], sum, 0, gain);
    }

    protected static int CountFrames(SoundLayer[] layers, float heldSeconds = 0, float loop = 0) =>
        loop > 0 ? SoundLayer.ToFrames(loop) : layers.Max(l => SoundLayer.ToFrames(l.GetRepetitions().Last().At) + l.CountFrames(heldSeconds));

    /// <summary>Returns the highest RMS level within any short window.</summary>
    static float MeasurePeakLoudness(ReadOnlySpan<float> samples)
    {
        int window = Math.Min(SoundLayer.ToFrames(LoudnessWindow), samples.Length);
        double sum = 0, maxSum = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            sum += samples[i] * samples[i] - (i < window ? 0 : samples[i - window] * samples[i - window]);
            maxSum = Math.Max(maxSum, sum);
        }
        return (float)Math.Sqrt(maxSum / window);
    }
}
