namespace Mirevale.Maps.Properties;

public class PropertyFloat(string name, float value, (float Min, float Max)? limits = null) : Property<float>(name, value)
{
    public (float Min, float Max)? Limits => limits;

    public override void Write(TagCompound compound) => compound.SetFloat(ValueKey, Value);

    public override void Read(TagCompound compound) =>
        SetValueWithoutNotification(Utils.ToSafeFloat(compound.GetFloat(ValueKey, Value), FirstValue));

    protected override void ValidateValue(ref float value)
    {
        value = Utils.ToSafeFloat(value, Value);
        if (limits is var (min, max))
            value = Math.Clamp(value, min, max);
    }
}
