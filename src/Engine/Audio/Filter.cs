namespace Engine;

/// <summary>A low-pass, band-pass or high-pass filter. Its frequency may change while it is in use.</summary>
struct Filter
{
    const float MaxFrequency = AudioOut.SampleRate * 0.45f;

    float _a1, _a2, _a3, _damping, _band, _low;

    public void SetFrequency(float frequency, float resonance)
    {
        float g = MathF.Tan(MathF.PI * Math.Clamp(frequency, 10, MaxFrequency) / AudioOut.SampleRate);
        _damping = 1 / resonance;
        _a1 = 1 / (1 + g * (g + _damping));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    /// <summary>Makes the filter continue from a sample, so that switching it on doesn't click.</summary>
    public void Reset(float sample) => (_band, _low) = (0, sample);

    public float Process(float sample, FilterKind kind)
    {
        float rest = sample - _low, band = _a1 * _band + _a2 * rest, low = _low + _a2 * _band + _a3 * rest;
        (_band, _low) = (2 * band - _band, 2 * low - _low);
        return kind switch { FilterKind.Low => low, FilterKind.Band => _damping * band, _ => sample - _damping * band - low };
    }
}
