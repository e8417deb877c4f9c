namespace Mirevale.Core.Values;

/// <summary>A value of its own, or one that is shared.</summary>
public class ValueRef<T>
{
    T? _value;

    public ValueReferenceType ReferenceType;
    public ValueSO<T>? ValueSO;

    /// <summary>The default of T if the shared one is missing. Setting it changes its own.</summary>
    public T? Value
    {
        get => ReferenceType == ValueReferenceType.SerializedValue ? _value : ValueSO is { } shared ? shared.Value : default;
        set => _value = value;
    }
}
