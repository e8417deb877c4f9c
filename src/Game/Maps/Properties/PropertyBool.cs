namespace Mirevale.Maps.Properties;

public class PropertyBool(string name, bool value) : Property<bool>(name, value)
{
    public override void Write(TagCompound compound) => compound.SetBool(ValueKey, Value);

    public override void Read(TagCompound compound) => SetValueWithoutNotification(compound.GetBool(ValueKey, Value));
}
