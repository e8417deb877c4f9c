namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A limb in the way of a bolt.</summary>
public class LimbToHook(SPhysicsLimb limb)
{
    public readonly SPhysicsLimb SPLimb = limb;

    /// <summary>Attaches the limb to the bolt. Null until the bolt has reached it.</summary>
    public Joint? Joint;
}
