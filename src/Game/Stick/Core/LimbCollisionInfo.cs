using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Stick.Core;

/// <summary>A limb has hit something. The contact is valid during the call.</summary>
public readonly record struct LimbCollisionInfo(SPhysicsLimb limb, Contact c);
