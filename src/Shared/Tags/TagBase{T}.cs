namespace Tolvar.Shared;

/// <summary>A tag with a single value.</summary>
public abstract class TagBase<T>(T value) : TagBase
{
    public T Value = value;

    protected virtual string? SafeValueToString() => Value!.ToString();

    public override string? ToString() => Value == null ? "null" : SafeValueToString();
}
