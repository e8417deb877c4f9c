namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>A limb that is kept upright while the figure walks.</summary>
public readonly record struct StabilizationLimb(AngleDrive Joint, SPhysicsLimb Limb);
