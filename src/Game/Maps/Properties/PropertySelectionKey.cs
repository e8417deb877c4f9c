namespace Mirevale.Maps.Properties;

/// <summary>One of several things, stored by its key.</summary>
public class PropertySelectionKey(string name, object? item, IReadOnlyList<object> items, Func<object?, string> keyFunc, Func<string, object?> resolveFunc)
    : PropertyString(name, keyFunc(item))
{
    public IReadOnlyList<object> Items => items;

    public string GetKey(object? item) => keyFunc(item);

    /// <summary>Null for a key that none of them has.</summary>
    public object? Item
    {
        get => resolveFunc(Value);
        set => Value = GetKey(value);
    }
}
