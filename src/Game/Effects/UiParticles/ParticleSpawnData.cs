namespace Mirevale.Effects.UiParticles;

/// <summary>Where a particle begins and in which direction it leaves, as seen from the system's root.</summary>
public readonly record struct ParticleSpawnData(Vector2 Position, Vector2 VelocityDirection);
