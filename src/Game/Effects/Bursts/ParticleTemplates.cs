using static Mirevale.Effects.Bursts.ParticleFactory;

namespace Mirevale.Effects.Bursts;

/// <summary>Creates the particle effects for <see cref="EffectsManager"/> and <see cref="FX.GlassBreak"/>. Directed particles fly to the right unless the effect is rotated.</summary>
static class ParticleTemplates
{
    [Template("Particles/Blood")]
    static SceneObject BuildBlood()
    {
        Particles drops = CreateBurst("drop", 8, ParticleSource.Cone(100));
        drops.Lifetime = new(0.4f, 0.7f);
        drops.Speed = new(2, 6);
        drops.Size = new(0.07f, 0.24f);
        drops.Gravity = 14;
        drops.SizeCurve = ShrinkCurve;
        drops.Color = Palette.Crimson;
        return new("Blood") { new BloodParticle { ps = drops }, CollideWithGround(drops) };
    }

    [Template("Particles/Dust-0")]
    static SceneObject BuildDust()
    {
        Particles puffs = CreateBurst("puff", 5, ParticleSource.Cone(140));
        puffs.Lifetime = new(0.35f, 0.6f);
        puffs.Speed = new(1, 4);
        puffs.Size = new(0.2f, 0.4f);
        puffs.Drag = 4;
        puffs.Gravity = -1;
        puffs.SizeCurve = SwellCurve;
        return new("Dust-0") { new DustParticle { ps = puffs, destroyDelay = 1 }, puffs };
    }

    [Template("Particles/BulletImpactParticle")]
    static SceneObject BuildBulletImpact()
    {
        Particles sparks = CreateBurst("drop", 5, ParticleSource.Cone(90));
        sparks.Lifetime = new(0.15f, 0.3f);
        sparks.Speed = new(4, 9);
        sparks.Size = new(0.06f, 0.12f);
        sparks.Gravity = 10;
        sparks.SizeCurve = ShrinkCurve;
        sparks.Color = Palette.Sun;
        return new("BulletImpactParticle") { new BulletImpactParticle { ps = sparks }, CollideWithGround(sparks), new SceneObject("flash") { CreateFlash("hit", 0.12f, 0.5f) } };
    }

    [Template("Prefabs/Pool/Particle_Glass")]
    static SceneObject BuildGlassShards()
    {
        Particles shards = CreateBurst("shard", 14, ParticleSource.Circle(0.4f));
        shards.Lifetime = new(0.5f, 1);
        shards.Speed = new(1, 5);
        shards.Size = new(0.12f, 0.3f);
        shards.Gravity = 12;
        shards.SizeCurve = ShrinkCurve;
        (shards.Angle, shards.Spin) = (new(0, 360), new(-400, 400));
        return new("Particle_Glass") { new Effect { particle = shards, push_before_scene_change = true }, CollideWithGround(shards) };
    }
}
