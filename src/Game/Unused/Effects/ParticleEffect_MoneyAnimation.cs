namespace Mirevale.Unused.Effects;

/// <summary>Lets money turn in the air: its width swings, each at its own speed.</summary>
public class ParticleEffect_MoneyAnimation : ParticleEffectBase
{
    /// <summary>Half turns a second: the slowest and the fastest.</summary>
    public Vector2 ScaleSpeedRange = new(1, 3);

    protected override void Apply(ref Particle particle)
    {
        float speed = ScaleSpeedRange.Evaluate((float)particle.Seed / uint.MaxValue);
        particle.Size.X = particle.Size.Y * (MathF.Sin(particle.Age * speed * MathF.PI) / 2 + 0.5f);
    }
}
