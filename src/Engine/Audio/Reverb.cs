using System.Numerics;

namespace Engine;

/// <summary>Simulates the walls around the listener with echoes that feed each other until they die away, half of them on the left and half on the right.</summary>
sealed class Reverb
{
    const float LowCut = 200;   // Hz: anything lower would boom

    const float Seconds = 1.1f,   // until an echo is 60 dB quieter
        Damping = 0.35f;   // how much sooner high frequencies fade, from 0 to 1

    /// <summary>The lengths of the echoes. They have no common divisor, so the echoes rarely coincide.</summary>
    static readonly int[] DelayFrames = [1117, 1361, 1583, 1871, 2099, 2377, 2683, 2909];
    static readonly float[] DecayGains = [.. DelayFrames.Select(static frames => MathF.Pow(10, -3 * frames / (Seconds * AudioOut.Rate)))];

    readonly float[][] _echoes = [.. DelayFrames.Select(static frames => new float[frames])];
    readonly float[] _damped = new float[DelayFrames.Length];
    readonly int[] _at = new int[DelayFrames.Length];
    float _low;
    int _silence;

    /// <summary>Adds the reverb of the sent samples to the output.</summary>
    public void Process(ReadOnlySpan<float> sent, Span<Vector2> output)
    {
        _silence = sent.ContainsAnyExcept(0) ? 0 : _silence + sent.Length;
        if (_silence > 2 * Seconds * AudioOut.Rate)
            return;
        for (int i = 0; i < sent.Length; i++)
            output[i] += Process(sent[i]);
    }

    Vector2 Process(float sent)
    {
        _low += (sent - _low) * MathF.Tau * LowCut / AudioOut.Rate;
        sent -= _low;
        Span<float> back = stackalloc float[DelayFrames.Length];
        float common = 0;
        for (int i = 0; i < back.Length; i++)
        {
            _damped[i] = float.Lerp(_echoes[i][_at[i]], _damped[i], Damping);
            common += back[i] = _damped[i] * DecayGains[i];
        }
        common *= 2f / back.Length;
        Vector2 output = default;
        for (int i = 0; i < back.Length; i++)
        {
            _echoes[i][_at[i]] = back[i] - common + (i % 4 < 2 ? sent : -sent);
            _at[i] = (_at[i] + 1) % DelayFrames[i];
            output += i % 2 == 0 ? new(back[i], 0) : new Vector2(0, back[i]);
        }
        return output / 2;
    }
}
