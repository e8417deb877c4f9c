namespace Mirevale.Core.Values;

/// <summary>Holds a value of its own, or refers to one several objects share.</summary>
public class ValueRef<T>
{
    T? _value;

    public ValueReferenceType ReferenceType;
    public ValueSO<T>? ValueSO;

    /// <summary>The default of T if the shared value doesn't exist. The setter never changes the shared value.</summary>
    public T? Value
    {
        get => ReferenceType == ValueReferenceType.SerializedValue ? _value : ValueSO is { } shared ? shared.Value : default;
        set => _value = value;
    }
}
