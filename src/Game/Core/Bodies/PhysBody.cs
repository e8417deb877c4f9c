namespace Mirevale.Core.Bodies;

/// <summary>Changes how much it hurts to be hit by this object.</summary>
public class PhysBody : Component
{
    public bool useMassInDamageCalculation = true;   // heavy objects hurt even if the impact is weak
    public float damageMultiplier = 1;
}
