using System.Numerics;

namespace Engine;

/// <summary>Mixes the voices of a group.</summary>
sealed class Bus(MixerGroup group, Bus? parent)
{
    const float Resonance = 0.7f;

    readonly Vector2[] _sum = new Vector2[AudioOut.MaxBlockFrames];
    Filter _left, _right;
    Tone _from = Tone.Default, _tone = Tone.Default, _to = Tone.Default;
    float? _gain;

    public string Name => group.Name;
    public string Parameter { get; } = group.Name + "Volume";
    public float Volume = group.Volume;   // dB

    public float Pitch => _tone.Pitch * (parent?.Pitch ?? 1);
    public Span<Vector2> Sum(int frames) => _sum.AsSpan(0, frames);

    public void BlendTo(Tone to) => (_from, _to) = (_tone, to);
    public void Blend(float fraction) => _tone = Tone.Mix(_from, _to, fraction);

    /// <summary>Adds its sum to the parent bus, or to the output if it has none, and sends part of it to the reverb. The bus is empty afterwards.</summary>
    public void MixInto(Span<Vector2> output, Span<float> reverbSend)
    {
        Span<Vector2> sum = Sum(output.Length), into = parent is null ? output : parent.Sum(output.Length);
        if (_tone.LowPass < Tone.NoLowPass)
            ApplyLowPass(sum);
        else
        {
            _left.Reset(sum[^1].X);
            _right.Reset(sum[^1].Y);
        }
        float gain = Decibels.ToLinear(Volume) * Decibels.ToLinear(_tone.Volume), last = _gain ?? gain;
        for (int i = 0; i < sum.Length; i++)
        {
            Vector2 frame = sum[i] * float.Lerp(last, gain, (i + 1f) / sum.Length);
            into[i] += frame;
            reverbSend[i] += (frame.X + frame.Y) * group.Room / 2;
        }
        _gain = gain;
        sum.Clear();
    }

    void ApplyLowPass(Span<Vector2> sum)
    {
        _left.SetFrequency(_tone.LowPass, Resonance);
        _right.SetFrequency(_tone.LowPass, Resonance);
        foreach (ref Vector2 frame in sum)
            frame = new(_left.Process(frame.X, FilterKind.Low), _right.Process(frame.Y, FilterKind.Low));
    }
}
