namespace Mirevale.Maps.Properties;

public class PropertyString(string name, string value, int? characterLimit = null) : Property<string>(name, value)
{
    public override void Write(TagCompound compound) => compound.SetString(ValueKey, Value);

    public override void Read(TagCompound compound) => SetValueWithoutNotification(compound.GetString(ValueKey, Value));

    protected override void ValidateValue(ref string value)
    {
        if (value.Length > characterLimit)
            value = value[..characterLimit.Value];
    }
}
