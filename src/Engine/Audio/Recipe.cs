namespace Engine;

/// <summary>A sound written down as the layers that it is made of.</summary>
class Recipe
{
    const float LoudestPeak = -1, LoudMoment = 0.05f;

    /// <summary>Of its loudest moment, in dBFS.</summary>
    public float Loud = -20;
    public Layer[] Layers = [];

    /// <summary>Seconds of a sound without beginning and end.</summary>
    public float Loop;

    public virtual int Frames => Layers.Max(l => Layer.FramesIn(l.At) + l.FramesWith(loop: Loop));

    /// <summary>Others of the same kind have a noise of their own and are a little higher or lower, louder or quieter.</summary>
    public short[] Bake(Random dice, bool isOther)
    {
        float Off(float range) => isOther ? (dice.NextSingle() * 2 - 1) * range : 0;
        float[] sum = Mix(dice, pitch: 1 + Off(0.05f));
        float peak = sum.Max(MathF.Abs);
        if (peak == 0) throw new FormatException("It can't be heard.");
        float gain = MathF.Min(Decibels.ToLinear(Loud + Off(1.5f)) / LoudestMoment(sum), Decibels.ToLinear(LoudestPeak) / peak);
        return Array.ConvertAll(sum, sample => (short)MathF.Round(sample * gain * short.MaxValue));
    }

    protected virtual float[] Mix(Random dice, float pitch)
    {
        float[] sum = new float[Frames];
        foreach (Layer layer in Layers) Add(layer.Bake(dice, pitch, loop: Loop), sum, Layer.FramesIn(layer.At));
        return sum;
    }

    /// <summary>What reaches beyond the end goes on at the beginning.</summary>
    protected static void Add(float[] wave, float[] sum, int at, float gain = 1)
    {
        for (int i = 0; i < wave.Length; i++) sum[(at + i) % sum.Length] += wave[i] * gain;
    }

    /// <summary>The root of its mean square.</summary>
    static float LoudestMoment(ReadOnlySpan<float> samples)
    {
        int moment = Math.Min(Layer.FramesIn(LoudMoment), samples.Length);
        double sum = 0, loudest = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            sum += samples[i] * samples[i] - (i < moment ? 0 : samples[i - moment] * samples[i - moment]);
            loudest = Math.Max(loudest, sum);
        }
        return (float)Math.Sqrt(loudest / moment);
    }
}
