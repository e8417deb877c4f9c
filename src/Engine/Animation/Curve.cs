namespace Engine;

/// <summary>A value that changes over time, or along any other axis, defined by keys.</summary>
public sealed class Curve
{
    readonly CurveKey[] _keys;

    /// <summary>Creates a curve from keys in any order.</summary>
    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        _keys = keys.ToArray();
        Array.Sort(_keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public ReadOnlySpan<CurveKey> Keys => _keys;

    /// <summary>Whether the curve repeats beyond its ends instead of holding the end values.</summary>
    public bool Repeats;

    public float Evaluate(float t)
    {
        if (_keys.Length == 0)
            return 0;
        (CurveKey first, CurveKey last) = (_keys[0], _keys[^1]);
        if (Repeats && last.Time > first.Time)
            t = first.Time + (t - first.Time) - MathF.Floor((t - first.Time) / (last.Time - first.Time)) * (last.Time - first.Time);
        if (!(t > first.Time))
            return first.Value;
        if (t >= last.Time)
            return last.Value;
        int next = 1;
        while (_keys[next].Time <= t)
            next++;
        return Interpolate(_keys[next - 1], _keys[next], t);
    }

    /// <summary>Returns a smooth curve that passes through the same keys without overshooting them. Keeps explicit slopes. Unless it loops, the curve is flat at both ends.</summary>
    internal Curve Smoothed(bool loops)
    {
        var keys = new CurveKey[_keys.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            float slope = FindNeighbour(i, -1, loops) is { } before && FindNeighbour(i, 1, loops) is { } after ? GetSmoothSlope(before, _keys[i], after) : 0;
            keys[i] = _keys[i] with { SlopeIn = ValueOr(_keys[i].SlopeIn, slope), SlopeOut = ValueOr(_keys[i].SlopeOut, slope) };
        }
        return new(keys) { Repeats = Repeats };

        static float ValueOr(float slope, float fallback) => float.IsNaN(slope) ? fallback : slope;
    }

    /// <summary>Returns the key before this one if `step` is −1, or the key after it if `step` is 1. In a loop, the first and last keys are the same.</summary>
    CurveKey? FindNeighbour(int index, int step, bool loops)
    {
        int last = _keys.Length - 1, next = index + step;
        if (next >= 0 && next <= last)
            return _keys[next];
        if (!loops || last < 2)
            return null;
        CurveKey wrapped = _keys[step > 0 ? 1 : last - 1];
        return wrapped with { Time = wrapped.Time + step * (_keys[last].Time - _keys[0].Time) };
    }

    /// <summary>Returns the slope at the middle of three keys. The slope is 0 where the curve changes direction.</summary>
    static float GetSmoothSlope(in CurveKey a, in CurveKey b, in CurveKey c)
    {
        float timeToB = b.Time - a.Time, timeToC = c.Time - b.Time, before = (b.Value - a.Value) / timeToB, after = (c.Value - b.Value) / timeToC;
        if (before * after <= 0)
            return 0;
        float limit = 3 * MathF.Min(MathF.Abs(before), MathF.Abs(after));
        return Math.Clamp((before * timeToC + after * timeToB) / (timeToB + timeToC), -limit, limit);
    }

    /// <summary>Evaluates the cubic between two keys that matches their values and slopes.</summary>
    static float Interpolate(in CurveKey a, in CurveKey b, float t)
    {
        float length = b.Time - a.Time, rise = b.Value - a.Value;
        float startSlope = float.IsNaN(a.SlopeOut) ? rise : a.SlopeOut * length, endSlope = float.IsNaN(b.SlopeIn) ? rise : b.SlopeIn * length;
        t = (t - a.Time) / length;
        return a.Value + t * (startSlope + t * (3 * rise - 2 * startSlope - endSlope + t * (startSlope + endSlope - 2 * rise)));
    }
}
