namespace Mirevale.Stick.Damage;

/// <summary>How much damage a figure takes from different sources.</summary>
public record struct DamageBehaviourSettings
{
    public float playerCollisionMultiplier,   // for collisions with the player's figure or an ally
        collisionMultiplier;   // for all other collisions, and for cuts
    public float shotMultiplier, explosionMultiplier;
    public float skeletonMinDamage,   // collision damage at which a bone starts to show
        skeletonMaxDamage;   // collision damage at which a bone is fully visible
    public float minCollisionDamageThreshold,   // collision damage at which a limb starts to bleed
        maxCollisionDamage;   // collision damage at which a limb flashes at full strength
    public float minShotDamageThreshold;
}
