namespace Mirevale.Effects.UiParticles;

/// <summary>A particle's initial position and direction, in the local space of the system's root.</summary>
public readonly record struct ParticleSpawnData(Vector2 Position, Vector2 VelocityDirection);
