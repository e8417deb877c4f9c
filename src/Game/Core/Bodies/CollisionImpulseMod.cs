namespace Mirevale.Core.Bodies;

/// <summary>Scales the damage a figure takes when it hits this object.</summary>
public class CollisionImpulseMod : Component
{
    public float Modifier { get; set; } = 1;
    public LayerSet Mask { get; set; } = LayerSet.All;   // layers of the limbs this applies to
}
