namespace Mirevale.Ui.Effects.UiParticles;

public record ParticleSpawnArgs(Sprite Sprite);
