namespace Engine;

/// <summary>A value that changes over time, or over anything else, through any number of keys.</summary>
public sealed class Curve
{
    readonly CurveKey[] _keys;

    /// <summary>In the order of their times.</summary>
    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        _keys = keys.ToArray();
        Array.Sort(_keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public ReadOnlySpan<CurveKey> Keys => _keys;

    /// <summary>Beyond its ends it starts over; else it holds.</summary>
    public bool Repeats;

    public float At(float t)
    {
        if (_keys.Length == 0) return 0;
        (CurveKey first, CurveKey last) = (_keys[0], _keys[^1]);
        if (Repeats && last.Time > first.Time) t = first.Time + (t - first.Time) - MathF.Floor((t - first.Time) / (last.Time - first.Time)) * (last.Time - first.Time);
        if (!(t > first.Time)) return first.Value;
        if (t >= last.Time) return last.Value;
        int next = 1;
        while (_keys[next].Time <= t) next++;
        return Between(_keys[next - 1], _keys[next], t);
    }

    /// <summary>A cubic that meets both keys at their slopes.</summary>
    static float Between(in CurveKey a, in CurveKey b, float t)
    {
        float length = b.Time - a.Time, rise = b.Value - a.Value;
        float leaves = float.IsNaN(a.SlopeOut) ? rise : a.SlopeOut * length, arrives = float.IsNaN(b.SlopeIn) ? rise : b.SlopeIn * length;
        t = (t - a.Time) / length;
        return a.Value + t * (leaves + t * (3 * rise - 2 * leaves - arrives + t * (leaves + arrives - 2 * rise)));
    }
}
