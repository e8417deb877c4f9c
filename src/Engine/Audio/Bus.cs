using System.Numerics;

namespace Engine;

/// <summary>Mixes the voices of a group.</summary>
sealed class Bus(MixerGroup group, Bus? parent)
{
    const float Resonance = 0.7f;

    readonly Vector2[] _sum = new Vector2[AudioOut.MaxBlockFrames];
    Filter _left, _right;
    GroupSettings _from = GroupSettings.Default, _settings = GroupSettings.Default, _to = GroupSettings.Default;
    float? _gain;

    public string Name => group.Name;
    public string Parameter { get; } = group.Name + "Volume";
    public float Volume = group.Volume;   // dB

    public float Pitch => _settings.Pitch * (parent?.Pitch ?? 1);
    public Span<Vector2> Sum(int frames) => _sum.AsSpan(0, frames);

    public void BlendTo(GroupSettings to) => (_from, _to) = (_settings, to);
    public void Blend(float fraction) => _settings = GroupSettings.Mix(_from, _to, fraction);

    /// <summary>Adds the mixed voices to the parent bus, or to `output` if there is none, and sends part of them to the reverb. Then empties the bus.</summary>
    public void MixInto(Span<Vector2> output, Span<float> reverbSend)
    {
        Span<Vector2> sum = Sum(output.Length), target = parent is null ? output : parent.Sum(output.Length);
        if (_settings.LowPass < GroupSettings.NoLowPass)
            ApplyLowPass(sum);
        else
        {
            _left.Reset(sum[^1].X);
            _right.Reset(sum[^1].Y);
        }
        float gain = Decibels.ToLinear(Volume) * Decibels.ToLinear(_settings.Volume), previousGain = _gain ?? gain;
        for (int i = 0; i < sum.Length; i++)
        {
            Vector2 frame = sum[i] * float.Lerp(previousGain, gain, (i + 1f) / sum.Length);
            target[i] += frame;
            reverbSend[i] += (frame.X + frame.Y) * group.Room / 2;
        }
        _gain = gain;
        sum.Clear();
    }

    void ApplyLowPass(Span<Vector2> sum)
    {
        _left.SetFrequency(_settings.LowPass, Resonance);
        _right.SetFrequency(_settings.LowPass, Resonance);
        foreach (ref Vector2 frame in sum)
            frame = new(_left.Process(frame.X, FilterKind.Low), _right.Process(frame.Y, FilterKind.Low));
    }
}
