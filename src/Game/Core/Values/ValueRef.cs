namespace Mirevale.Core.Values;

/// <summary>Holds its own value, or refers to a shared one.</summary>
public class ValueRef<T>
{
    T? _value;

    public ValueReferenceType ReferenceType;
    public ValueSO<T>? ValueSO;

    /// <summary>The current value, or the type's default if the shared value is missing. Setting it never changes the shared value.</summary>
    public T? Value
    {
        get => ReferenceType == ValueReferenceType.SerializedValue ? _value : ValueSO is { } shared ? shared.Value : default;
        set => _value = value;
    }
}
