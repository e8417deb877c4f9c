using static Mirevale.Effects.Bursts.ParticleFactory;

namespace Mirevale.Effects.Bursts;

/// <summary>Creates the effects <see cref="FX"/> plays by name. Layers are listed from back to front, and particles fly to the right unless the effect is rotated.</summary>
static class FxTemplates
{
    const int DecalOrder = -50;   // behind figures, in front of the ground

    static readonly ParticleSource AreaSource = ParticleSource.Circle(0.4f);

    /// <summary>Creates the blood that sprays from a bullet's exit wound.</summary>
    [Template("FX/Particles/gun_blood")]
    static SceneObject BuildGunBlood()
    {
        Particles drops = CreateBurst("drop", 9, ParticleSource.Cone(36));
        drops.Lifetime = new(0.3f, 0.55f);
        drops.Speed = new(3, 11);
        drops.Size = new(0.08f, 0.22f);
        drops.Gravity = 14;
        drops.SizeCurve = ShrinkCurve;
        drops.Colors = CreateSteppedGradient((0, "#FFFFFF"), (0.6f, "#D2C2DC"));
        return CreateEffect(drops);
    }

    [Template("FX/Particles/BulletGround")]
    static SceneObject BuildGroundImpact() => CreateEffect(CreatePuffs(4, ParticleSource.Cone(80), new(0.25f, 0.45f)), CreateDebris("lump", 6, ParticleSource.Cone(90), new(0.08f, 0.2f), "#674A74", "#5A3F66"));

    [Template("FX/Particles/BulletMetal")]
    static SceneObject BuildMetalImpact()
    {
        Particles sparks = CreateDebris("drop", 9, ParticleSource.Cone(130), new(0.06f, 0.13f), "#FFEBA3", "#FFC93C");
        (sparks.Lifetime, sparks.Speed) = (new(0.15f, 0.35f), new(5, 12));
        return CreateEffect(CreateFlash("hit", 0.1f, 0.55f), sparks);
    }

    [Template("FX/Particles/Glow")]
    static SceneObject BuildGlow()
    {
        Particles sparks = CreateDebris("drop", 5, ParticleSource.Cone(150), new(0.08f, 0.18f), "#F4E9FF", "#C7A6FF", "#8B5CF6");
        (sparks.Lifetime, sparks.Speed) = (new(0.2f, 0.45f), new(4, 11));
        return CreateEffect(CreateFlash("hit", 0.08f, 0.8f), sparks);
    }

    /// <summary>Creates a small explosion that throws up dirt.</summary>
    [Template("FX/Particles/Grenade")]
    static SceneObject BuildGrenadeExplosion() => CreateEffect(
        CreateFlash("ring", 0.25f, 3.5f), CreatePuffs(9, AreaSource, new(0.6f, 1.2f)), CreateFire(13, new(0.8f, 1.5f)), CreateFlash("hit", 0.1f, 2.6f), CreateDebris("lump", 8, AreaSource, new(0.12f, 0.24f), "#3F4A7E", "#E8364F"));

    [Template("FX/Particles/Wood")]
    static SceneObject BuildWoodDebris() => CreateEffect(CreatePuffs(4, AreaSource, new(0.3f, 0.6f)), CreateDebris("splinter", 14, AreaSource, new(0.2f, 0.5f), "#E9A865", "#C9834A", "#A9643B"));

    [Template("FX/Particles/Cardboard")]
    static SceneObject BuildCardboardDebris() => CreateEffect(CreatePuffs(5, AreaSource, new(0.25f, 0.5f)), CreateDebris("flap", 8, AreaSource, new(0.3f, 0.55f), "#E9A865", "#C9834A", "#FFF4DE"));

    [Template("FX/Particles/Brick")]
    static SceneObject BuildBrickDebris() => CreateEffect(CreatePuffs(6, AreaSource, new(0.4f, 0.8f)), CreateDebris("lump", 12, AreaSource, new(0.14f, 0.34f), "#E2602B", "#A9643B", "#E8D5CC"));

    /// <summary>Creates splinters that fly in the direction of whatever broke the glass.</summary>
    [Template("FX/Particles/Glass")]
    static SceneObject BuildGlassSplinters()
    {
        Particles splinters = CreateDebris("shard", 34, ParticleSource.Cone(80, radius: 0.8f), new(0.12f, 0.36f), "#FFFFFF");
        (splinters.Lifetime, splinters.Speed) = (new(0.4f, 0.9f), new(1, 11));
        return CreateEffect(splinters);
    }

    [Template("FX/Particles/Snow")]
    static SceneObject BuildSnowBurst() => CreateEffect(CreatePuffs(7, AreaSource, new(0.25f, 0.6f), "#E3E8F8", "#B5C0E6", "#FFFFFF"), CreateDebris("drop", 10, AreaSource, new(0.08f, 0.2f), "#F4F6FF", "#C6CFEE"));

    [Template("FX/Particles/Snowball")]
    static SceneObject BuildSnowballBurst() => CreateEffect(CreatePuffs(3, ParticleSource.Circle(0.1f), new(0.15f, 0.3f), "#E3E8F8", "#B5C0E6", "#FFFFFF"), CreateDebris("drop", 7, ParticleSource.Circle(0.1f), new(0.06f, 0.14f), "#F4F6FF", "#C6CFEE"));

    [Template("FX/Particles/Ice")]
    static SceneObject BuildIceDebris() => CreateEffect(CreatePuffs(4, AreaSource, new(0.25f, 0.5f), "#D6F0FF", "#8FD0FF", "#F4FBFF"), CreateDebris("shard", 12, AreaSource, new(0.12f, 0.34f), "#F4FBFF", "#BFE9FA", "#8FD0FF"));

    /// <summary>Creates slowly falling ash, for objects that have burnt up.</summary>
    [Template("FX/Particles/Ash")]
    static SceneObject BuildAsh()
    {
        Particles flakes = CreateDebris("flake", 14, AreaSource, new(0.12f, 0.28f), "#3F3A5C", "#525A8C", "#FF7F3F");
        flakes.Lifetime = new(0.8f, 1.4f);
        flakes.Speed = new(1, 3);
        flakes.Drag = 2.5f;
        flakes.Gravity = 3;
        flakes.Spin = new(-200, 200);
        return CreateEffect(CreatePuffs(5, AreaSource, new(0.4f, 0.8f), "#C6BFD6", "#A79FC0", "#DDD8E8"), flakes);
    }

    /// <summary>Creates the cloud thrown up when something lands in soot.</summary>
    [Template("FX/Particles/Soot")]
    static SceneObject BuildSootCloud() => CreateEffect(CreatePuffs(12, ParticleSource.Circle(0.8f), new(0.5f, 1.3f), "#4C4465", "#3A3350", "#5F5678"), CreateDebris("lump", 10, AreaSource, new(0.06f, 0.16f), "#231942", "#3A3350", "#FF7F3F"));

    /// <summary>Creates lumps of cream, for someone bursting out of a cake.</summary>
    [Template("FX/Particles/Cream")]
    static SceneObject BuildCreamBurst()
    {
        Particles lumps = CreateDebris("lump", 46, ParticleSource.Cone(70, radius: 0.7f), new(0.12f, 0.42f), "#FFF9E3", "#FFFFFF", "#FF8FB4", "#A9F2D3", "#FFEBA3");
        (lumps.Lifetime, lumps.Speed) = (new(0.7f, 1.4f), new(4, 13));
        return CreateEffect(CreatePuffs(12, ParticleSource.Circle(0.8f), new(0.5f, 1.1f), "#FFF4DE", "#E8D5CC", "#FFFFFF"), lumps);
    }

    /// <summary>Creates the stars and confetti that celebrate reaching a flag.</summary>
    [Template("FX/Particles/Flag")]
    static SceneObject BuildFlagConfetti()
    {
        Particles stars = CreateDebris("star", 9, ParticleSource.Cone(110), new(0.4f, 0.7f), "#FFC93C", "#FFEBA3"), paper = CreateDebris("flake", 36, ParticleSource.Cone(140), new(0.2f, 0.4f), "#FFF9E3", "#FFC93C", "#FFEBA3", "#FF7F3F");
        (stars.Lifetime, stars.Speed, stars.Spin) = (new(0.8f, 1.3f), new(4, 10), new(-200, 200));
        paper.Lifetime = new(1.2f, 2.2f);
        paper.Speed = new(4, 17);
        paper.Drag = 3;
        paper.Gravity = 5;
        return CreateEffect(CreateFlash("ring", 0.3f, 3), CreateFlash("hit", 0.14f, 1.4f), paper, stars);
    }

    [Template("FX/Particles/Confetti")]
    static SceneObject BuildConfetti()
    {
        Particles paper = CreateDebris("flake", 22, ParticleSource.Cone(70), new(0.14f, 0.28f), "#FF8FB4", "#FFC93C", "#8FD0FF", "#A9F2D3", "#C7A6FF");
        paper.Lifetime = new(1.4f, 2.4f);
        paper.Speed = new(4, 11);
        paper.Drag = 3;
        paper.Gravity = 4;
        return CreateEffect(paper);
    }

    [Template("FX/Particles/Leaves")]
    static SceneObject BuildLeaves()
    {
        Particles leaves = CreateDebris("flake", 40, ParticleSource.Cone(80, radius: 0.8f), new(0.2f, 0.42f), "#5DB05A", "#86CE62", "#4C9A58", "#B4E56E");
        leaves.Lifetime = new(1.4f, 2.8f);
        leaves.Speed = new(3, 15);
        leaves.Drag = 3;
        leaves.Gravity = 4;
        return CreateEffect(leaves);
    }

    [Template("FX/Particles/Collect")]
    static SceneObject BuildPickupStars()
    {
        Particles stars = CreateDebris("star", 5, ParticleSource.Outline(static t => Geometry.Direction(t * 360)), new(0.2f, 0.36f), "#FFEBA3", "#FFC93C", "#FFF9E3");
        stars.Lifetime = new(0.35f, 0.55f);
        stars.Speed = new(3, 5);
        stars.Drag = 5;
        stars.Gravity = 3;
        return CreateEffect(CreateFlash("ring", 0.22f, 1.5f), CreateFlash("hit", 0.09f, 0.9f), stars);
    }

    [Template("FX/Particles/Heal_0")]
    static SceneObject BuildHealing()
    {
        Particles crosses = CreateDebris("cross", 9, ParticleSource.Circle(0.6f), new(0.22f, 0.42f), "#37D399", "#A9F2D3", "#FFF9E3");
        crosses.Lifetime = new(0.7f, 1.1f);
        crosses.Speed = new(0.5f, 2);
        crosses.Drag = 2;
        crosses.Gravity = -5;
        crosses.Angle = 0;
        crosses.Spin = 0;
        return CreateEffect(CreateFlash("ring", 0.3f, 2.2f), crosses);
    }

    /// <summary>Creates a small white firework, which the caller tints in its rocket's colour.</summary>
    [Template("FX/Particles/Rocket")]
    static SceneObject BuildRocketExplosion()
    {
        Particles sparks = CreateSparks(16, ParticleSource.Outline(static t => Geometry.Direction(t * 360)), new(3, 6), "#FFFFFF");
        sparks.Lifetime = new(0.4f, 0.6f);
        return CreateEffect(CreateFlash("star", 0.08f, 1.2f), sparks);
    }

    [Template("FX/Particles/Firework_0")]
    static SceneObject BuildBallFirework() => CreateFirework(ParticleSource.Point, new(2, 9), "#FF6B75", "#E8364F", "#FFF9E3");

    [Template("FX/Particles/Firework_1")]
    static SceneObject BuildRingFirework() => CreateFirework(ParticleSource.Outline(static t => Geometry.Direction(t * 360)), 8.5f, "#8FD0FF", "#3FA9F5", "#FFF9E3");

    /// <summary>Creates a firework whose sparks fall in long arcs, like the branches of a willow.</summary>
    [Template("FX/Particles/Firework_2")]
    static SceneObject BuildWillowFirework()
    {
        Particles sparks = CreateSparks(70, ParticleSource.Point, new(3, 9), "#FFEBA3", "#FFC93C");
        (sparks.Lifetime, sparks.Gravity) = (new(0.9f, 1.7f), 9);
        return CreateEffect(CreateFlash("hit", 0.12f, 1.6f), sparks);
    }

    [Template("FX/Particles/Firework_3")]
    static SceneObject BuildStarFirework() => CreateFirework(ParticleSource.Outline(static t => GetStarOutlinePoint(t * 5)), 10, "#A9F2D3", "#37D399", "#FFF9E3");

    [Template("FX/Particles/Firework_4")]
    static SceneObject BuildSpiralFirework() => CreateFirework(ParticleSource.Outline(static t => Geometry.Direction(t * 900) * (0.15f + 0.85f * t)), 10, "#C7A6FF", "#9B6BFF", "#FFF9E3");

    [Template("FX/Decals/Decal_Blood_0")]
    static SceneObject BuildBloodstain() => CreateDecal("Decal_Blood_0", new() { sprites = LoadBloodSprites() });

    /// <summary>Creates a bloodstain in yellow instead of crimson.</summary>
    [Template("FX/Decals/Decal_Blood_Golden_0")]
    static SceneObject BuildGoldenBloodstain()
    {
        SceneObject stain = CreateDecal("Decal_Blood_Golden_0", new() { sprites = LoadBloodSprites(), UseEffects = true, EffectValueHSV = new(51, 1, 1.15f, 1) });
        stain.Get<SpriteVisual>()!.Shader = Assets.Get<Shader>("FX/Hsv");
        return stain;
    }

    static Sprite[] LoadBloodSprites() => [.. Enumerable.Range(0, 5).Select(static i => Assets.Get<Sprite>($"FX/blood#blood-{i}")!)];

    static SceneObject CreateDecal(string name, Decal decal)
    {
        (decal.push_before_scene_change, decal.timeoutMinMax, decal.fadeTimeMinMax) = (true, new(0.8f, 1.6f), new(0.4f, 0.8f));
        decal.scaleInCurve = new(new(0, 0, 0, 3), new(0.5f, 1.1f), new(1, 1));
        decal.spriteRend = new() { Sprite = decal.sprites[0], Order = DecalOrder };
        return new(name, scale: new(0.5f)) { decal, decal.spriteRend };
    }

    static SceneObject CreateEffect(params Particles[] layers)
    {
        var effect = new SceneObject("effect") { new FadingEffect { push_before_scene_change = true } };
        foreach (Particles layer in layers)
            effect.Add(CollideWithGround(layer));
        return effect;
    }

    static SceneObject CreateFirework(ParticleSource source, RandomRange speed, params string[] colors) => CreateEffect(CreateFlash("hit", 0.12f, 1.6f), CreateSparks(60, source, speed, colors));

    static Particles CreateSparks(int count, ParticleSource source, RandomRange speed, params string[] colors)
    {
        Particles sparks = CreateDebris("drop", count, source, new(0.14f, 0.3f), colors);
        sparks.Lifetime = new(0.8f, 1.1f);
        sparks.Speed = speed;
        sparks.Drag = 3;
        sparks.Gravity = 2.5f;
        return sparks;
    }

    static Particles CreateFire(int count, RandomRange size)
    {
        Particles fire = CreateBurst("disc", count, AreaSource);
        fire.Lifetime = new(0.22f, 0.34f);
        fire.Speed = new(2, 7);
        fire.Drag = 8;
        fire.Size = size;
        fire.SizeCurve = SwellCurve;
        return ApplyFireColors(fire);
    }

    /// <summary>Returns a point on a star's outline. Whole values of `t` are the star's tips, and fractions are the points in between.</summary>
    static Vector2 GetStarOutlinePoint(float t)
    {
        int point = (int)t;
        float fraction = t - point;
        Vector2 tip = GetTip(point), notch = Geometry.Direction(90 + (point + 0.5f) * 72) * 0.45f, nextTip = GetTip(point + 1);
        return fraction < 0.5f ? Vector2.Lerp(tip, notch, fraction * 2) : Vector2.Lerp(notch, nextTip, fraction * 2 - 1);

        static Vector2 GetTip(int point) => Geometry.Direction(90 + point * 72);
    }
}
