namespace Mirevale.Stick.Damage;

/// <summary>How much damage a figure takes from different causes.</summary>
public record struct DamageBehaviourSettings
{
    /// <summary>Damage multipliers for collisions with the player's figure and with anything else. The second one also applies to cuts.</summary>
    public float playerCollisionMultiplier, collisionMultiplier;
    public float shotMultiplier, explosionMultiplier;

    /// <summary>The collision damage at which a bone starts to show, and at which it is fully visible.</summary>
    public float skeletonMinDamage, skeletonMaxDamage;

    /// <summary>The collision damage at which a limb starts to bleed, and at which it flashes at full strength.</summary>
    public float minCollisionDamageThreshold, maxCollisionDamage;
    public float minShotDamageThreshold;
}
