using System.Numerics;

namespace Engine;

/// <summary>A reverb made of echoes that feed each other until they die away. Half of them play on the left, and half on the right.</summary>
sealed class Reverb
{
    const float LowCut = 200;   // Hz; lower frequencies would boom

    const float Seconds = 1.1f,   // until an echo has faded by 60 dB
        Damping = 0.35f;   // how much sooner high frequencies fade, from 0 to 1

    /// <summary>How long each echo is delayed. The numbers have no common divisor, so the echoes rarely coincide.</summary>
    static readonly int[] DelayFrames = [1117, 1361, 1583, 1871, 2099, 2377, 2683, 2909];
    static readonly float[] DecayGains = [.. DelayFrames.Select(static frames => MathF.Pow(10, -3 * frames / (Seconds * AudioOut.SampleRate)))];

    readonly float[][] _echoes = [.. DelayFrames.Select(static frames => new float[frames])];
    readonly float[] _damped = new float[DelayFrames.Length];
    readonly int[] _positions = new int[DelayFrames.Length];
    float _low;
    int _silentFrames;

    /// <summary>Adds the reverb of `input` to the output.</summary>
    public void Process(ReadOnlySpan<float> input, Span<Vector2> output)
    {
        _silentFrames = input.ContainsAnyExcept(0) ? 0 : _silentFrames + input.Length;
        if (_silentFrames > 2 * Seconds * AudioOut.SampleRate)
            return;
        for (int i = 0; i < input.Length; i++)
            output[i] += Process(input[i]);
    }

    Vector2 Process(float input)
    {
        _low += (input - _low) * MathF.Tau * LowCut / AudioOut.SampleRate;
        input -= _low;
        Span<float> echoes = stackalloc float[DelayFrames.Length];
        float feedback = 0;
        for (int i = 0; i < echoes.Length; i++)
        {
            _damped[i] = float.Lerp(_echoes[i][_positions[i]], _damped[i], Damping);
            feedback += echoes[i] = _damped[i] * DecayGains[i];
        }
        feedback *= 2f / echoes.Length;
        Vector2 output = default;
        for (int i = 0; i < echoes.Length; i++)
        {
            _echoes[i][_positions[i]] = echoes[i] - feedback + (i % 4 < 2 ? input : -input);
            _positions[i] = (_positions[i] + 1) % DelayFrames[i];
            output += i % 2 == 0 ? new(echoes[i], 0) : new Vector2(0, echoes[i]);
        }
        return output / 2;
    }
}
