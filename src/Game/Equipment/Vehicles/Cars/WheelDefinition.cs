namespace Mirevale.Equipment.Vehicles.Cars;

/// <summary>A wheel of a car as it is written down.</summary>
public record WheelDefinition
{
    /// <summary>Its axle, when the car stands.</summary>
    public Vector2 At;
    public float Radius;
    public float Mass = 1;
    public Sprite? Picture;
}
