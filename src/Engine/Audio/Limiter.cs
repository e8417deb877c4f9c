using System.Numerics;

namespace Engine;

/// <summary>Turns everything down for a moment when many loud sounds meet, so that their sum doesn't crackle.</summary>
sealed class Limiter
{
    const float Loudest = 0.9f, RecoveryPerSecond = 2;

    float _gain = 1;

    public void Tame(Span<Vector2> heard)
    {
        float peak = 0;
        int way = heard.Length;   // the new gain is reached with the first frame that would be too loud
        for (int i = 0; i < heard.Length; i++)
        {
            peak = MathF.Max(peak, MathF.Max(MathF.Abs(heard[i].X), MathF.Abs(heard[i].Y)));
            if (peak * _gain > Loudest)
                way = Math.Min(way, i + 1);
        }
        float gain = MathF.Min(peak > Loudest ? Loudest / peak : 1, _gain + RecoveryPerSecond * heard.Length / AudioOut.Rate);
        for (int i = 0; i < heard.Length; i++)
            heard[i] = Vector2.Clamp(heard[i] * float.Lerp(_gain, gain, MathF.Min(1, (i + 1f) / way)), -Vector2.One, Vector2.One);
        _gain = gain;
    }
}
