namespace Mirevale.Maps.Properties;

public class PropertyColor(string name, Color value, HSVA hsvaFlags = HSVA.Full) : Property<Color>(name, value)
{
    public HSVA HsvaFlags => hsvaFlags;

    public override void Write(TagCompound compound) => compound.SetColor(ValueKey, Value);

    public override void Read(TagCompound compound) => SetValueWithoutNotification(compound.GetColor(ValueKey, Value));

    /// <summary>Restores any colour components the player isn't allowed to change.</summary>
    protected override void ValidateValue(ref Color value)
    {
        (Vector3 currentHsv, Vector3 requestedHsv) = (Value.Hsv, value.Hsv);
        Color allowedColor = Color.FromHsv(
            hsvaFlags.IsSet(HSVA.H) ? requestedHsv.X : currentHsv.X,
            hsvaFlags.IsSet(HSVA.S) ? requestedHsv.Y : currentHsv.Y,
            hsvaFlags.IsSet(HSVA.V) ? requestedHsv.Z : currentHsv.Z);
        value = allowedColor with { A = hsvaFlags.IsSet(HSVA.A) ? value.A : Value.A };
    }
}
