using static Mirevale.Effects.ParticleParts;

namespace Mirevale.Effects;

/// <summary>Effects that fly to the right while they aren't turned.</summary>
static class ParticleTemplates
{
    [Template("Particles/Blood")]
    static SceneObject Blood()
    {
        Particles drops = Burst("drop", 8, ParticleSource.Cone(100));
        (drops.Life, drops.Speed, drops.Size, drops.Gravity, drops.SizeCurve) = (new(0.4f, 0.7f), new(2, 6), new(0.07f, 0.24f), 14, Shrinks);
        drops.Color = Paint.Crimson;
        return new("Blood") { new BloodParticle { ps = drops }, Landing(drops) };
    }

    [Template("Particles/Dust-0")]
    static SceneObject Dust()
    {
        Particles puffs = Burst("puff", 5, ParticleSource.Cone(140));
        (puffs.Life, puffs.Speed, puffs.Size, puffs.Drag, puffs.Gravity, puffs.SizeCurve) = (new(0.35f, 0.6f), new(1, 4), new(0.2f, 0.4f), 4, -1, Swells);
        return new("Dust-0") { new DustParticle { ps = puffs, destroyDelay = 1 }, puffs };
    }

    [Template("Particles/BulletImpactParticle")]
    static SceneObject BulletImpact()
    {
        Particles sparks = Burst("drop", 5, ParticleSource.Cone(90));
        (sparks.Life, sparks.Speed, sparks.Size, sparks.Gravity, sparks.SizeCurve) = (new(0.15f, 0.3f), new(4, 9), new(0.06f, 0.12f), 10, Shrinks);
        sparks.Color = Paint.Sun;
        return new("BulletImpactParticle") { new BulletImpactParticle { ps = sparks }, sparks, new SceneObject("flash") { Flash("hit", 0.12f, 0.5f) } };
    }

    [Template("Prefabs/Pool/Particle_Glass")]
    static SceneObject Glass()
    {
        Particles shards = Burst("shard", 14, ParticleSource.Circle(0.4f));
        (shards.Life, shards.Speed, shards.Size, shards.Gravity, shards.SizeCurve) = (new(0.5f, 1), new(1, 5), new(0.12f, 0.3f), 12, Shrinks);
        (shards.Angle, shards.Spin) = (new(0, 360), new(-400, 400));
        return new("Particle_Glass") { new Effect { particle = shards, push_before_scene_change = true }, Landing(shards) };
    }
}
