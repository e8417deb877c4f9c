namespace Mirevale.Core.Values;

/// <summary>A value that can be disabled in a data file without deleting it.</summary>
public class OptionalValue<T>(bool enabled, T defaultValue) where T : struct
{
    T _value = defaultValue;

    public bool Enabled = enabled;

    public OptionalValue() : this(false, default)
    {
    }

    public bool HasValue => Enabled;

    /// <summary>The value, or the type's default if it is disabled.</summary>
    public T Value
    {
        get => Enabled ? _value : default;
        set => _value = value;
    }
}
