namespace Engine;

/// <summary>What a push means: a force over the step, a blow, or either of them whatever the mass.</summary>
public enum ForceKind { Force = 0, Impulse = 1, VelocityChange = 2, Acceleration = 5 }
