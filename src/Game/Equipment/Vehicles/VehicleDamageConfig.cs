namespace Mirevale.Equipment.Vehicles;

/// <summary>How much damage of each kind a vehicle takes. Crashes never cost it any health.</summary>
public record VehicleDamageConfig
{
    public float ShotModifier = 1, ExplosionModifier = 1;
}
