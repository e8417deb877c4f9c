namespace Mirevale.Stick.Damage;

public readonly record struct HealthInfo(float Value, float MaxValue)
{
    public float Percent => Value / MaxValue;
}
