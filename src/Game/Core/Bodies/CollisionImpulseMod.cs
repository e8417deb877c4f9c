namespace Mirevale.Core.Bodies;

/// <summary>Changes how much it hurts to fall on this object.</summary>
public class CollisionImpulseMod : Component
{
    public float Modifier { get; set; } = 1;
    public LayerSet Mask { get; set; } = LayerSet.All;   // layers of the limbs it applies to
}
