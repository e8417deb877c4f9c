using System.Numerics;

namespace Engine;

/// <summary>Briefly lowers the volume when many loud sounds coincide, so their sum doesn't distort.</summary>
sealed class Limiter
{
    const float MaxPeak = 0.9f, RecoveryPerSecond = 2;

    float _gain = 1;

    public void Apply(Span<Vector2> output)
    {
        float peak = 0;
        int rampFrames = output.Length;   // the new gain must be reached by the first frame that is too loud
        for (int i = 0; i < output.Length; i++)
        {
            peak = MathF.Max(peak, MathF.Max(MathF.Abs(output[i].X), MathF.Abs(output[i].Y)));
            if (peak * _gain > MaxPeak)
                rampFrames = Math.Min(rampFrames, i + 1);
        }
        float gain = MathF.Min(peak > MaxPeak ? MaxPeak / peak : 1, _gain + RecoveryPerSecond * output.Length / AudioOut.SampleRate);
        for (int i = 0; i < output.Length; i++)
            output[i] = Vector2.Clamp(output[i] * float.Lerp(_gain, gain, MathF.Min(1, (i + 1f) / rampFrames)), -Vector2.One, Vector2.One);
        _gain = gain;
    }
}
