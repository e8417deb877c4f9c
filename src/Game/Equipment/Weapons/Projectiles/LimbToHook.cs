namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A limb in the way of a bolt.</summary>
public class LimbToHook(SPhysicsLimb limb)
{
    public readonly SPhysicsLimb SPLimb = limb;

    /// <summary>Holds it, once the bolt has come by.</summary>
    public Joint? Joint;
}
