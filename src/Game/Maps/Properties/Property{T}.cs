namespace Mirevale.Maps.Properties;

/// <summary>A property with a value of type <typeparamref name="T"/>. Its limits apply to edits, but not to the initial value.</summary>
public abstract class Property<T>(string name, T value) : Property(name)
{
    protected const string ValueKey = "Value";

    protected readonly T InitialValue = value;
    T _value = value;
    Func<T, T>? _validator;

    /// <summary>Raised with the previous and the new value.</summary>
    public event Action<Property, T, T>? OnBeforeValueChanged, OnAfterValueChanged;

    /// <summary>The current value. Setting it counts as an edit.</summary>
    public virtual T Value
    {
        get => _value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(value, _value))
                return;
            if (_validator != null)
                value = _validator(value);
            else
                ValidateValue(ref value);
            T previous = _value;
            OnBeforeValueChanged?.Invoke(this, previous, value);
            InvokeOnEditEvent(EditStage.Start);
            _value = value;
            OnAfterValueChanged?.Invoke(this, previous, value);
            InvokeOnEditEvent(EditStage.End);
        }
    }

    public override Type PropertyValueType => typeof(T);

    public override object? GetValue() => Value;

    public override void SetValue(object? value) => Value = (T)value!;

    public void Subscribe(Action<Property, T, T>? callback, bool callOnSubscribe)
    {
        OnAfterValueChanged += callback;
        if (callOnSubscribe)
            callback?.Invoke(this, _value, _value);
    }

    public void Unsubscribe(Action<Property, T, T>? callback) => OnAfterValueChanged -= callback;

    /// <summary>Sets the value without validating it or raising any events.</summary>
    public void SetValueWithoutNotification(T value) => _value = value;

    /// <summary>Replaces the property's default validation.</summary>
    public void SetCustomValidator(Func<T, T>? validator) => _validator = validator;

    /// <summary>Corrects a new value before it's set.</summary>
    protected virtual void ValidateValue(ref T value)
    {
    }
}
