namespace Engine;

/// <summary>How to apply a push: as a force over the whole step or as an impulse, each with a variant that ignores the mass.</summary>
public enum ForceKind { Force = 0, Impulse = 1, VelocityChange = 2, Acceleration = 5 }
