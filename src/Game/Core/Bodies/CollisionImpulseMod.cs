namespace Mirevale.Core.Bodies;

/// <summary>Whoever falls on this is hurt more, or less.</summary>
public class CollisionImpulseMod : Component
{
    public float Modifier { get; set; } = 1;

    /// <summary>Of the limbs for which that holds.</summary>
    public LayerSet Mask { get; set; } = LayerSet.All;
}
