using Newtonsoft.Json;

namespace Mirevale.Core.Values;

/// <summary>A value that notifies its subscribers when it changes.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class MReactiveProperty<T>(T initialValue)
{
    [JsonProperty]
    T _value = initialValue;

    public event Action<T, T>? OnChanged;   // passes the previous and the new value

    public T Value
    {
        get => _value;
        set
        {
            if (!EqualityComparer<T>.Default.Equals(_value, value))
                SetValueForceNotify(value);
        }
    }

    public void SetValueForceNotify(T value)
    {
        T previous = _value;
        _value = value;
        OnChanged?.Invoke(previous, value);
    }

    public void SetValueWithoutNotify(T value) => _value = value;

    public void CallNotify() => OnChanged?.Invoke(_value, _value);

    public void Subscribe(Action<T, T>? callback, bool callOnSubscribe)
    {
        OnChanged += callback;
        if (callOnSubscribe)
            callback?.Invoke(_value, _value);
    }

    public void Unsubscribe(Action<T, T>? callback) => OnChanged -= callback;
}
