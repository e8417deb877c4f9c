namespace Engine;

/// <summary>
/// Stores each sample in 8 bits to save memory. Every block is scaled to its loudest sample, so the noise stays nearly 50 dB below the sound, which masks it.
/// </summary>
sealed class CompressedSamples
{
    const int BlockSize = 32;

    readonly sbyte[] _samples;
    readonly float[] _steps;

    public CompressedSamples(ReadOnlySpan<float> wave, float gain = 1)
    {
        (_samples, _steps) = (new sbyte[wave.Length], new float[(wave.Length + BlockSize - 1) / BlockSize]);
        for (int i = 0; i < wave.Length; i++)
        {
            if (i % BlockSize == 0)
                _steps[i / BlockSize] = FindPeak(wave[i..Math.Min(i + BlockSize, wave.Length)]) * gain / sbyte.MaxValue;
            float step = _steps[i / BlockSize];
            _samples[i] = step == 0 ? default : (sbyte)MathF.Round(wave[i] * gain / step);
        }
    }

    public int Length => _samples.Length;
    public float this[int i] => _samples[i] * _steps[i / BlockSize];

    static float FindPeak(ReadOnlySpan<float> wave)
    {
        float peak = 0;
        foreach (float sample in wave)
            peak = MathF.Max(peak, MathF.Abs(sample));
        return peak;
    }
}
