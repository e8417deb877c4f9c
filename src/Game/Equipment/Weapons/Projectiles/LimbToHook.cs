namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A limb in a bolt's path.</summary>
public class LimbToHook(SPhysicsLimb limb)
{
    public readonly SPhysicsLimb SPLimb = limb;

    /// <summary>The joint that attaches the limb to the bolt. Null until the bolt has reached the limb.</summary>
    public Joint? Joint;
}
