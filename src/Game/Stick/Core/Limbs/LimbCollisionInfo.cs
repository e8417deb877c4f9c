namespace Mirevale.Stick.Core.Limbs;

/// <summary>A limb has hit something. The contact is valid during the call; the impact is speed times impulse.</summary>
public readonly record struct LimbCollisionInfo(SPhysicsLimb limb, Contact c, float impact);
