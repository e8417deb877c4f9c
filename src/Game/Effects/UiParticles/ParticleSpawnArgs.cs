namespace Mirevale.Effects.UiParticles;

public record ParticleSpawnArgs(Sprite Sprite);
