namespace Mirevale.Core.Values;

/// <summary>An entry of a list that a designer edits; unlike a dictionary's, keys may repeat and keep their order.</summary>
public class KeyValue<TKey, TValue>(TKey key, TValue value)
{
    public TKey key = key;
    public TValue value = value;

    public KeyValue() : this(default!, default!)
    {
    }

    public void Deconstruct(out TKey _key, out TValue _value) => (_key, _value) = (key, value);
}
