namespace Engine.Tests.Audio;

/// <summary>Measures the perceived loudness of stereo audio in LUFS, as defined in ITU-R BS.1770.</summary>
static class Loudness
{
    const int Rate = AudioOut.SampleRate;

    /// <summary>Returns the overall loudness, ignoring passages much quieter than the rest.</summary>
    public static double Measure(ReadOnlySpan<float> stereo)
    {
        double[] blocks = GetBlockAverages(GetWeightedPower(stereo), Rate * 2 / 5, Rate / 10);
        double[] audible = [.. blocks.Where(static block => ToLufs(block) > -70)];
        double gate = ToLufs(audible.Average()) - 10;
        return ToLufs(audible.Where(block => ToLufs(block) > gate).Average());
    }

    /// <summary>Returns the loudness of the loudest 0.05 seconds.</summary>
    public static double MeasureLoudestMoment(ReadOnlySpan<float> stereo) => ToLufs(GetBlockAverages(GetWeightedPower(stereo), Rate / 20, Rate / 200).Max());

    static double ToLufs(double power) => -0.691 + 10 * Math.Log10(power);

    /// <summary>Returns the average power of each block. Blocks can overlap.</summary>
    static double[] GetBlockAverages(double[] power, int blockLength, int step)
    {
        double[] cumulative = new double[power.Length + 1];
        for (int i = 0; i < power.Length; i++)
            cumulative[i + 1] = cumulative[i] + power[i];
        return [.. Enumerable.Range(0, Math.Max(0, (power.Length - blockLength) / step + 1)).Select(i => (cumulative[i * step + blockLength] - cumulative[i * step]) / blockLength)];
    }

    /// <summary>Returns the combined power of both channels per sample, weighted like human hearing: bass counts less, treble more.</summary>
    static double[] GetWeightedPower(ReadOnlySpan<float> stereo)
    {
        double[] power = new double[stereo.Length / 2];
        for (int side = 0; side < 2; side++)
        {
            var headFilter = new BiquadFilter(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
            var lowCut = new BiquadFilter(1, -2, 1, -1.99004745483398, 0.99007225036621);
            for (int i = 0; i < power.Length; i++)
            {
                double sample = lowCut.Filter(headFilter.Filter(stereo[2 * i + side]));
                power[i] += sample * sample;
            }
        }
        return power;
    }

    struct BiquadFilter(double b0, double b1, double b2, double a1, double a2)
    {
        double _delay1, _delay2;

        public double Filter(double sample)
        {
            double output = b0 * sample + _delay1;
            _delay1 = b1 * sample - a1 * output + _delay2;
            _delay2 = b2 * sample - a2 * output;
            return output;
        }
    }
}
