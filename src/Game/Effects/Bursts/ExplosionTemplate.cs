using static Mirevale.Effects.Bursts.ParticleFactory;

namespace Mirevale.Effects.Bursts;

/// <summary>Creates an explosion from five layers: a flash, a fireball, a rising cloud, a ring and flying debris. Their colours are flat and change in steps.</summary>
static class ExplosionTemplate
{
    const int BaseOrder = -52;   // behind figures and objects, so players can see who gets thrown around
    const float FireDelay = 0.03f, CloudDelay = 0.06f;   // seconds after the flash

    [Template("Particles/ExplosionParticle2")]
    static SceneObject BuildExplosion()
    {
        Particles debris = CreateBurst("FX/blast#scrap", 0.02f, 7, ParticleSource.Outline(static t => Geometry.Direction(t * 360)));
        debris.Lifetime = new(1, 1.4f);
        debris.Speed = new(10, 19);
        debris.Size = new(0.4f, 0.8f);
        debris.Gravity = 16;
        debris.Angle = new(0, 360);
        debris.Spin = new(-700, 700);
        debris.Drag = 1.2f;
        var blast = new ExplosionParticle { Debris = debris, destroyDelay = 1.5f };
        return new("ExplosionParticle2") { blast, CreateLayer(CreateCloud(), 0), CreateLayer(CreateRing(), 1), CreateLayer(CreateFire(), 2), CreateLayer(CreateFlash(), 3), CreateLayer(debris, 4) };
    }

    static Particles CreateFlash()
    {
        Particles flash = CreateBurst("FX/blast#flash", 0, 1, ParticleSource.Point);
        flash.Lifetime = 0.09f;
        flash.Speed = 0;
        flash.Size = 3;
        flash.Angle = new(0, 360);
        flash.SizeCurve = new(new(0, 0.7f), new(0.4f, 1));
        return flash;
    }

    static Particles CreateFire()
    {
        Particles fire = CreateDiscBurst(FireDelay, 13, ParticleSource.Circle(0.6f));
        fire.Lifetime = new(0.3f, 0.34f);
        fire.Speed = new(3, 11);
        fire.Drag = 9;
        fire.Size = new(0.9f, 1.7f);
        fire.SizeCurve = new(new(0, 0.4f, 0, 8), new(0.22f, 1, 0, 0), new(0.4f, 0.95f), new(1, 0.2f));
        return ApplyFireColors(fire);
    }

    /// <summary>Creates a cloud that breaks up into puffs, which disappear before they shrink to dots.</summary>
    static Particles CreateCloud()
    {
        Particles cloud = CreateDiscBurst(CloudDelay, 11, ParticleSource.Circle(1));
        cloud.Lifetime = new(0.7f, 1.05f);
        cloud.Speed = new(0, 4);
        cloud.Drag = 4;
        cloud.Gravity = -7;
        cloud.Size = new(0.9f, 1.6f);
        cloud.SizeCurve = new(new(0, 0.4f, 0, 6), new(0.2f, 1, 0, 0), new(0.5f, 0.85f), new(1, 0.22f));
        cloud.ColorCurve = CreateSteppedGradient((0, "#E8D5CC"), (0.5f, "#C6BFD6"));
        cloud.EdgeColors = CreateSteppedGradient((0, "#C9B4BE"), (0.5f, "#A79FC0"));
        cloud.HighlightColors = CreateSteppedGradient((0, "#FFF4DE"), (0.5f, "#DDD8E8"));
        return cloud;
    }

    static Particles CreateRing()
    {
        Particles ring = CreateBurst("FX/blast#ring", CloudDelay, 1, ParticleSource.Point);
        ring.Lifetime = 0.25f;
        ring.Speed = 0;
        ring.Size = ExplosionParticle.ReferenceRadius;
        ring.Angle = new(0, 360);
        ring.SizeCurve = new(new(0, 0.45f, 0, 2), new(1, 1, 0, 0));
        ring.ColorCurve = new() { Alphas = [(0, 1), (0.5f, 1), (1, 0)] };
        return ring;
    }

    static SceneObject CreateLayer(Particles particles, int orderOffset)
    {
        particles.Order = BaseOrder + orderOffset;
        return new("layer") { particles };
    }

    static Particles CreateDiscBurst(float delay, int count, ParticleSource source) => CreateBurst("FX/effects#disc", delay, count, source);

    static Particles CreateBurst(string sprite, float delay, int count, ParticleSource source) =>
        new() { Sprite = Assets.Get<Sprite>(sprite), Shader = Assets.Get<Shader>("FX/AboveGround"), Bursts = [new(delay, count)], Source = source, Loops = false };
}
