namespace Mirevale.Stick.Core.Limbs;

/// <summary>A limb's collision. `impact` is speed × impulse, and the contact `c` is only valid during the callback.</summary>
public readonly record struct LimbCollisionInfo(SPhysicsLimb limb, Contact c, float impact);
