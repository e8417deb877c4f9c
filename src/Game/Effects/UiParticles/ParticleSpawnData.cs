namespace Mirevale.Effects.UiParticles;

/// <summary>Where a particle starts, and in which direction. Both are in the local space of the system's root.</summary>
public readonly record struct ParticleSpawnData(Vector2 Position, Vector2 VelocityDirection);
