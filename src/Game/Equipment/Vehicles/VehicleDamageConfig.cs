namespace Mirevale.Equipment.Vehicles;

/// <summary>Multipliers for the damage a vehicle takes. Crashes never cost it any health.</summary>
public record VehicleDamageConfig
{
    public float ShotModifier = 1, ExplosionModifier = 1;
}
