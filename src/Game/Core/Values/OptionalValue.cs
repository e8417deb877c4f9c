namespace Mirevale.Core.Values;

/// <summary>A value that a designer can switch off without losing it.</summary>
public class OptionalValue<T>(bool enabled, T defaultValue) where T : struct
{
    T _value = defaultValue;

    public bool Enabled = enabled;

    public OptionalValue() : this(false, default)
    {
    }

    public bool HasValue => Enabled;

    /// <summary>The default of T while it is switched off.</summary>
    public T Value
    {
        get => Enabled ? _value : default;
        set => _value = value;
    }
}
