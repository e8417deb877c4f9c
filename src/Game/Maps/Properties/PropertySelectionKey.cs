namespace Mirevale.Maps.Properties;

/// <summary>A choice from a list of items, stored as the item's key.</summary>
public class PropertySelectionKey(string name, object? item, IReadOnlyList<object> items, Func<object?, string> keyFunc, Func<string, object?> resolveFunc)
    : PropertyString(name, keyFunc(item))
{
    public IReadOnlyList<object> Items => items;

    public string GetKey(object? item) => keyFunc(item);

    /// <summary>The selected item, or null if no item has the stored key.</summary>
    public object? Item
    {
        get => resolveFunc(Value);
        set => Value = GetKey(value);
    }
}
