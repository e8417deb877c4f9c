namespace Mirevale.Maps.Properties;

/// <summary>A property with an enum value. If there's no list of allowed values, all of them are allowed.</summary>
/// <param name="fallback">Used instead of a stored value that isn't allowed.</param>
public class PropertyEnum(string name, Enum value, IReadOnlyList<Enum>? allowedValues = null, Enum? fallback = null) : Property<Enum>(name, value)
{
    public IReadOnlyList<Enum>? AllowedValues => allowedValues;

    public bool IsValueAllowed(Enum? value) => value != null && (allowedValues?.Contains(value) ?? true);

    /// <summary>Returns a stored value, or the fallback if it isn't allowed.</summary>
    public Enum Resolve(Enum value) => IsValueAllowed(value) ? value : fallback ?? value;

    public override void Write(TagCompound compound) => compound.SetInt(ValueKey, Convert.ToInt32(Value));

    public override void Read(TagCompound compound) =>
        SetValueWithoutNotification((Enum)Enum.ToObject(Value.GetType(), compound.GetInt(ValueKey, Convert.ToInt32(Value))));

    protected override void ValidateValue(ref Enum value)
    {
        if (!IsValueAllowed(value))
            value = allowedValues![0];
    }
}
