namespace Mirevale.Core.Values;

/// <summary>A value several objects can share by referring to its file.</summary>
public abstract class ValueSO<T> : DataAsset
{
    public T Value { get; set; }
}
