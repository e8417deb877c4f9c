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
        foreach (Vector2 frame in heard)
            peak = MathF.Max(peak, MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y)));
        float gain = MathF.Min(peak > Loudest ? Loudest / peak : 1, _gain + RecoveryPerSecond * heard.Length / AudioOut.Rate);
        for (int i = 0; i < heard.Length; i++)
            heard[i] = Vector2.Clamp(heard[i] * float.Lerp(_gain, gain, (i + 1f) / heard.Length), -Vector2.One, Vector2.One);
        _gain = gain;
    }
}
