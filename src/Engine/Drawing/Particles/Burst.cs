namespace Engine;

/// <summary>A number of particles emitted at once. Time is in seconds from the start.</summary>
public readonly record struct Burst(float Time, int Count);
