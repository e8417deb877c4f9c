namespace Mirevale.Unused.Effects;

/// <summary>Makes banknotes appear to spin by varying their width. Each banknote spins at its own speed.</summary>
public class ParticleEffect_MoneyAnimation : ParticleEffectBase
{
    public Vector2 ScaleSpeedRange = new(1, 3);   // the minimum and maximum, in half turns per second

    protected override void Apply(ref Particle particle)
    {
        float speed = ScaleSpeedRange.Evaluate((float)particle.Seed / uint.MaxValue);
        particle.Size.X = particle.Size.Y * (MathF.Sin(particle.Age * speed * MathF.PI) / 2 + 0.5f);
    }
}
