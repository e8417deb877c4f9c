namespace Mirevale.Maps.Properties;

public class PropertyColor(string name, Color value, HSVA hsvaFlags = HSVA.Full) : Property<Color>(name, value)
{
    public HSVA HsvaFlags => hsvaFlags;

    public override void Write(TagCompound compound) => compound.SetColor(ValueKey, Value);

    public override void Read(TagCompound compound) => SetValueWithoutNotification(compound.GetColor(ValueKey, Value));

    /// <summary>Keeps the parts of the colour the player isn't allowed to change.</summary>
    protected override void ValidateValue(ref Color value)
    {
        (Vector3 old, Vector3 requested) = (Value.Hsv, value.Hsv);
        Color next = Color.FromHsv(
            hsvaFlags.IsSet(HSVA.H) ? requested.X : old.X,
            hsvaFlags.IsSet(HSVA.S) ? requested.Y : old.Y,
            hsvaFlags.IsSet(HSVA.V) ? requested.Z : old.Z);
        value = next with { A = hsvaFlags.IsSet(HSVA.A) ? value.A : Value.A };
    }
}
