namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Newton metres for each radian that a joint is off its angle, and for each radian per second.</summary>
public readonly record struct JointParams(float spring, float damp);
