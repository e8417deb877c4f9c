namespace Mirevale.Stick.Damage;

/// <summary>How hard a figure takes what happens to it.</summary>
public record struct DamageBehaviourSettings
{
    /// <summary>Times the force of an impact: with the player's figure, and with anything else. The second also counts for cuts.</summary>
    public float playerCollisionMultiplier, collisionMultiplier;
    public float shotMultiplier, explosionMultiplier;

    /// <summary>The damage of an impact from which the bone is seen, and at which it is seen in full.</summary>
    public float skeletonMinDamage, skeletonMaxDamage;

    /// <summary>The damage of an impact from which it bleeds, and at which the limb flashes in full.</summary>
    public float minCollisionDamageThreshold, maxCollisionDamage;
    public float minShotDamageThreshold;
}
