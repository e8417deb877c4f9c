using System.Numerics;

namespace Engine;

/// <summary>The walls around the listener: echoes that feed each other until they have died away, half of them on the left, half on the right.</summary>
sealed class Room
{
    /// <summary>What is lower would only boom.</summary>
    const float LowestPitch = 200;

    /// <summary>Until an echo is 60 dB quieter; high tones go sooner.</summary>
    const float Seconds = 1.1f, Dullness = 0.35f;

    /// <summary>Of the echoes, in frames that have no common divisor.</summary>
    static readonly int[] Ways = [1117, 1361, 1583, 1871, 2099, 2377, 2683, 2909];
    static readonly float[] Fades = [.. Ways.Select(static way => MathF.Pow(10, -3 * way / (Seconds * AudioOut.Rate)))];

    readonly float[][] _echoes = [.. Ways.Select(static way => new float[way])];
    readonly float[] _dull = new float[Ways.Length];
    readonly int[] _at = new int[Ways.Length];
    float _low;
    int _silence;

    /// <summary>Adds what comes back from the walls.</summary>
    public void Answer(ReadOnlySpan<float> sent, Span<Vector2> heard)
    {
        _silence = sent.ContainsAnyExcept(0) ? 0 : _silence + sent.Length;
        if (_silence > 2 * Seconds * AudioOut.Rate)
            return;
        for (int i = 0; i < sent.Length; i++)
            heard[i] += Answer(sent[i]);
    }

    Vector2 Answer(float sent)
    {
        _low += (sent - _low) * MathF.Tau * LowestPitch / AudioOut.Rate;
        sent -= _low;
        Span<float> back = stackalloc float[Ways.Length];
        float common = 0;
        for (int i = 0; i < back.Length; i++)
        {
            _dull[i] = float.Lerp(_echoes[i][_at[i]], _dull[i], Dullness);
            common += back[i] = _dull[i] * Fades[i];
        }
        common *= 2f / back.Length;
        Vector2 heard = default;
        for (int i = 0; i < back.Length; i++)
        {
            _echoes[i][_at[i]] = back[i] - common + (i % 4 < 2 ? sent : -sent);
            _at[i] = (_at[i] + 1) % Ways[i];
            heard += i % 2 == 0 ? new(back[i], 0) : new Vector2(0, back[i]);
        }
        return heard / 2;
    }
}
