using System.Numerics;

namespace Engine;

/// <summary>Where the voices of a group flow together.</summary>
sealed class Bus(MixerGroup group, Bus? parent)
{
    const float Sharpness = 0.7f;

    readonly Vector2[] _sum = new Vector2[AudioOut.LongestBlock];
    Filter _left, _right;
    Tone _from = Tone.Plain, _tone = Tone.Plain, _to = Tone.Plain;
    float? _gain;

    public string Name => group.Name;
    public string Parameter { get; } = group.Name + "Volume";

    /// <summary>In dB.</summary>
    public float Volume = group.Volume;

    public float Pitch => _tone.Pitch * (parent?.Pitch ?? 1);
    public Span<Vector2> Sum(int frames) => _sum.AsSpan(0, frames);

    public void Head(Tone to) => (_from, _to) = (_tone, to);
    public void Blend(float share) => _tone = Tone.Mix(_from, _to, share);

    /// <summary>Gives its sum to the bus above, or at the top to what is heard, and its share to the room. Then it is empty again.</summary>
    public void Flow(Span<Vector2> heard, Span<float> room)
    {
        Span<Vector2> sum = Sum(heard.Length), into = parent is null ? heard : parent.Sum(heard.Length);
        if (_tone.LowPass < Tone.Open)
            Muffle(sum);
        else
        {
            _left.BeginAt(sum[^1].X);
            _right.BeginAt(sum[^1].Y);
        }
        float gain = Decibels.ToLinear(Volume) * Decibels.ToLinear(_tone.Volume), last = _gain ?? gain;
        for (int i = 0; i < sum.Length; i++)
        {
            Vector2 frame = sum[i] * float.Lerp(last, gain, (i + 1f) / sum.Length);
            into[i] += frame;
            room[i] += (frame.X + frame.Y) * group.Room / 2;
        }
        _gain = gain;
        sum.Clear();
    }

    void Muffle(Span<Vector2> sum)
    {
        _left.Tune(_tone.LowPass, Sharpness);
        _right.Tune(_tone.LowPass, Sharpness);
        foreach (ref Vector2 frame in sum)
            frame = new(_left.Pass(frame.X, FilterKind.Low), _right.Pass(frame.Y, FilterKind.Low));
    }
}
