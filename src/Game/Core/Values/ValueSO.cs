namespace Mirevale.Core.Values;

/// <summary>A value that several things share, because they all name its file.</summary>
public abstract class ValueSO<T> : DataAsset
{
    public T Value { get; set; }
}
