namespace Mirevale.Maps.Properties;

public class PropertyInt(string name, int value, (int Min, int Max)? limits = null) : Property<int>(name, value)
{
    public (int Min, int Max)? Limits => limits;

    public override void Write(TagCompound compound) => compound.SetInt(ValueKey, Value);

    public override void Read(TagCompound compound) => SetValueWithoutNotification(compound.GetInt(ValueKey, Value));

    protected override void ValidateValue(ref int value)
    {
        if (limits is var (min, max))
            value = Math.Clamp(value, min, max);
    }
}
