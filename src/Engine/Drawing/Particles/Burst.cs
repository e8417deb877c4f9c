namespace Engine;

/// <summary>Emits `Count` particles at once, `Time` seconds after the start.</summary>
public readonly record struct Burst(float Time, int Count);
