namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>The blades of a car that flies, as they are written down.</summary>
public record RotorDefinition
{
    public Vector2 At, TailAt;
    public Sprite? Blades, TailBlades;
}
