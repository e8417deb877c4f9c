namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>Defines a wheel in a <see cref="CarFile"/>.</summary>
public record WheelDefinition
{
    /// <summary>The position of the axle when the car is standing still.</summary>
    public Vector2 At;
    public float Radius;   // metres
    public float Mass = 1;   // kg
    public Sprite? Picture;
}
