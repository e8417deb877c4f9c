namespace Mirevale.Core.Values;

/// <summary>A value in a data file that several objects can share.</summary>
public abstract class ValueSO<T> : DataAsset
{
    public T Value { get; set; }
}
