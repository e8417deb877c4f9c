namespace Engine.Tests.Audio;

/// <summary>How loud the ear finds what comes out on the left and on the right, in LUFS, as ITU-R BS.1770 measures it.</summary>
static class Loudness
{
    const int Rate = AudioOut.Rate;

    /// <summary>Of a whole piece. What is far quieter than the rest doesn't count.</summary>
    public static double Of(ReadOnlySpan<float> stereo)
    {
        double[] blocks = Blocks(Weighed(stereo), Rate * 2 / 5, Rate / 10);
        double[] heard = [.. blocks.Where(static block => Lufs(block) > -70)];
        double limit = Lufs(heard.Average()) - 10;
        return Lufs(heard.Where(block => Lufs(block) > limit).Average());
    }

    /// <summary>Of its loudest twentieth of a second.</summary>
    public static double OfLoudestMoment(ReadOnlySpan<float> stereo) => Lufs(Blocks(Weighed(stereo), Rate / 20, Rate / 200).Max());

    static double Lufs(double power) => -0.691 + 10 * Math.Log10(power);

    /// <summary>The mean power of stretches that overlap.</summary>
    static double[] Blocks(double[] power, int length, int step)
    {
        double[] sums = new double[power.Length + 1];
        for (int i = 0; i < power.Length; i++)
            sums[i + 1] = sums[i] + power[i];
        return [.. Enumerable.Range(0, Math.Max(0, (power.Length - length) / step + 1)).Select(i => (sums[i * step + length] - sums[i * step]) / length)];
    }

    /// <summary>The power of both sides, frame by frame. The ear is less sensitive to low tones, and the head throws high ones back.</summary>
    static double[] Weighed(ReadOnlySpan<float> stereo)
    {
        double[] power = new double[stereo.Length / 2];
        for (int side = 0; side < 2; side++)
        {
            var head = new Biquad(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
            var ear = new Biquad(1, -2, 1, -1.99004745483398, 0.99007225036621);
            for (int i = 0; i < power.Length; i++)
            {
                double sample = ear.Pass(head.Pass(stereo[2 * i + side]));
                power[i] += sample * sample;
            }
        }
        return power;
    }

    struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double _first, _second;

        public double Pass(double sample)
        {
            double passed = b0 * sample + _first;
            _first = b1 * sample - a1 * passed + _second;
            _second = b2 * sample - a2 * passed;
            return passed;
        }
    }
}
