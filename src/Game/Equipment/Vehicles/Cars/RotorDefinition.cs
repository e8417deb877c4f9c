namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Defines a helicopter's rotors in its <see cref="CarFile"/>.</summary>
public record RotorDefinition
{
    public Vector2 At, TailAt;
    public Sprite? Blades, TailBlades;
}
