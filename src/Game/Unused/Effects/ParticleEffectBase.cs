namespace Mirevale.Unused.Effects;

/// <summary>Changes all particles of a system after they have moved.</summary>
public abstract class ParticleEffectBase : Component
{
    public Particles System;

    protected abstract void Apply(ref Particle particle);

    protected override void OnLateFrame()
    {
        foreach (ref Particle particle in System.LiveParticles)
            Apply(ref particle);
    }
}
