namespace Mirevale.Core.Bodies;

/// <summary>A body that hurts more than others when it hits somebody, or less.</summary>
public class PhysBody : Component
{
    /// <summary>A heavy one hurts even if it hardly strikes.</summary>
    public bool useMassInDamageCalculation = true;
    public float damageMultiplier = 1;
}
