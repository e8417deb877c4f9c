namespace Mirevale.Equipment.Vehicles;

/// <summary>How much of each kind of damage a vehicle takes. Crashes cost it nothing.</summary>
public record VehicleDamageConfig
{
    public float ShotModifier = 1, ExplosionModifier = 1;
}
