namespace Mirevale.Core.Values;

/// <summary>A key-value pair in a data file. Unlike in a dictionary, keys can occur more than once and keep their order.</summary>
public class KeyValue<TKey, TValue>(TKey key, TValue value)
{
    public TKey key = key;
    public TValue value = value;

    public KeyValue() : this(default!, default!)
    {
    }

    public void Deconstruct(out TKey _key, out TValue _value) => (_key, _value) = (key, value);
}
