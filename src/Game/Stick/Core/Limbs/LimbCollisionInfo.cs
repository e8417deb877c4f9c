namespace Mirevale.Stick.Core.Limbs;

/// <summary>A limb's collision. The contact is only valid during the call, and the impact is the speed times the impulse.</summary>
public readonly record struct LimbCollisionInfo(SPhysicsLimb limb, Contact c, float impact);
