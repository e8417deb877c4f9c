namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>A joint's stiffness in N·m/rad and its damping in N·m·s/rad.</summary>
public readonly record struct JointParams(float spring, float damp);
