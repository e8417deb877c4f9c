namespace Mirevale.Maps.Properties;

public class PropertyFloat(string name, float value, (float Min, float Max)? limits = null) : Property<float>(name, value)
{
    const float MaxStoredValue = 1e15f;   // the square of this is still finite; larger numbers from map files would freeze the physics and sound

    public (float Min, float Max)? Limits => limits;

    public override void Write(TagCompound compound) => compound.SetFloat(ValueKey, Value);

    public override void Read(TagCompound compound) =>
        SetValueWithoutNotification(Math.Clamp(Utils.ToSafeFloat(compound.GetFloat(ValueKey, Value), InitialValue), -MaxStoredValue, MaxStoredValue));

    protected override void ValidateValue(ref float value)
    {
        value = Utils.ToSafeFloat(value, Value);
        if (limits is var (min, max))
            value = Math.Clamp(value, min, max);
    }
}
