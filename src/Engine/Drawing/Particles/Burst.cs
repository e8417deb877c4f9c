namespace Engine;

/// <summary>Particles that come all at once, so many seconds after the start.</summary>
public readonly record struct Burst(float Time, int Count);
