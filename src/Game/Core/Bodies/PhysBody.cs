namespace Mirevale.Core.Bodies;

/// <summary>Scales the damage this object deals when it hits a figure.</summary>
public class PhysBody : Component
{
    public bool useMassInDamageCalculation = true;   // heavy, fast objects deal extra damage
    public float damageMultiplier = 1;
}
