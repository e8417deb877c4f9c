namespace Mirevale.Maps.Properties;

/// <summary>A position or offset, with an optional minimum and maximum.</summary>
public class PropertyVec2(string name, Vec2 value, Vec2? min = null, Vec2? max = null) : Property<Vec2>(name, value)
{
    static readonly Vec2 MaxVector = new(float.MaxValue, float.MaxValue);

    public Vec2? Min => min;
    public Vec2? Max => max;

    public override void Write(TagCompound compound) => compound.SetVector2(ValueKey, Value.ToVector2());

    public override void Read(TagCompound compound)
    {
        Vector2 storedValue = compound.GetVector2(ValueKey, Value.ToVector2());
        SetValueWithoutNotification(new(Utils.ToSafeFloat(storedValue.X, InitialValue.x), Utils.ToSafeFloat(storedValue.Y, InitialValue.y)));
    }

    protected override void ValidateValue(ref Vec2 value)
    {
        value = new(Utils.ToSafeFloat(value.x, Value.x), Utils.ToSafeFloat(value.y, Value.y));
        value = Vec2.Clamp(value, min ?? new(-MaxVector.x, -MaxVector.y), max ?? MaxVector);
    }
}
