namespace Mirevale.Effects.UiParticles;

public enum ParticleSpawnShapeType
{
    Rect = 0,
    Circle = 1,
    Cone = 2,
}
