using Mirevale.Gameplay;
using Mirevale.LevelObjects.Breaking;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Electricity;

static class ElectricTemplates
{
    /// <summary>Of sparks: in front of figures.</summary>
    const int Order = 90;

    /// <summary>Sparks run down on both sides of it. Its origin is the ground under it.</summary>
    [Template("Prefabs/LevelObjects/ElectricPole")]
    static SceneObject Pole()
    {
        var device = new ZapDevice
        {
            damage = 8, zapDelay = 2, zapDuration = 0.8f, stickZapCooldown = 0.3f, electicityParticle = Sparks(1.2f),
            zapSound = LevelParts.LevelSound("Zap"),
        };
        return new("ElectricPole", layer: "zone")
        {
            device, new Collider(Shape.Box(1.6f, 4.4f, new(0, 2.2f))) { IsTrigger = true },
            Lightning(new(0, 0.1f), device.electicityParticle, Arc.Build(new(-0.61f, 4.3f), new(-0.61f, 0), Order), Arc.Build(new(0.61f, 4.3f), new(0.61f, 0), Order)),
            new SceneObject("pole", layer: "ground")
            {
                Picture("Props/electric#pole", -40),
                new Collider(Shape.Box(0.32f, 4.7f, new(0, 2.35f))), new Collider(Shape.Box(1.64f, 0.28f, new(0, 4.3f))), new Collider(Shape.Box(0.26f, 0.28f, new(-0.61f, 4.52f))), new Collider(Shape.Box(0.26f, 0.28f, new(0.61f, 4.52f))),
                new Collider(Shape.Box(0.64f, 0.64f, new(0, 1.62f))),
            },
        };
    }

    /// <summary>Lies on the ground.</summary>
    [Template("Prefabs/LevelObjects/MetalPlate")]
    static SceneObject Plate() => Conductor("MetalPlate", "Props/electric#plate", Shape.Box(2, 0.2f, new(0, 0.1f)), width: 1.8f, height: 0.24f);

    /// <summary>Hangs between two insulators. Its origin is its middle.</summary>
    [Template("Prefabs/LevelObjects/Wire")]
    static SceneObject Wire() => Conductor("Wire", "Props/electric#wire", Shape.Solid(
    [
        new(-2, -0.12f), new(-1.72f, -0.12f), new(-1.72f, -0.07f), new(1.72f, -0.07f), new(1.72f, -0.12f), new(2, -0.12f),
        new(2, 0.12f), new(1.72f, 0.12f), new(1.72f, 0.07f), new(-1.72f, 0.07f), new(-1.72f, 0.12f), new(-2, 0.12f),
    ]), width: 3.6f, height: 0);

    /// <summary>Hangs on an arm that reaches to the right, and sputters. Its door bursts at the first hit, and the level says what else happens then.</summary>
    [Template("Prefabs/LevelObjects/FuseBox")]
    static SceneObject FuseBox()
    {
        Particles sparks = Sparks(0.9f);
        sparks.Rate = 6;
        var lid = new Breakable { health = 1, breakParticlesName = "BulletMetal", breakAudioInfo = LevelParts.LevelSound("Zap") };
        return new("FuseBox")
        {
            Picture("Props/electric#fuses", -41), new SceneObject("sparks", at: new(0, -0.6f)) { sparks },
            new SceneObject("door") { lid, new Body { Kinematic = true }, new Collider(Shape.Box(1.3f, 1.3f)), Picture("Props/electric#fuse-door", -40) },
        };
    }

    /// <summary>What is left where somebody got a shock.</summary>
    [Template("Prefabs/LevelObjects/Shock")]
    static SceneObject Shock() => new("Shock") { Arc.Build(new(-0.3f, -0.4f), new(0.3f, 0.5f), Order) };

    /// <summary>It has a body, though it never moves: no zone notices what has none, and sparks are to charge it.</summary>
    static SceneObject Conductor(string name, string picture, Shape shape, float width, float height)
    {
        var conductive = new Conductive
        {
            dischargeRate = 0.5f, maxDischarge = 4, chargeLoss = 1, lightningParticles = Sparks(width), lightningTemplate = Assets.Get<Template>("Prefabs/LevelObjects/Shock")!,
        };
        return new(name) { conductive, new Body { Kinematic = true }, new Collider(shape), Picture(picture, -40), Lightning(new(0, height), conductive.lightningParticles, Arc.Build(new(-width / 2, 0), new(width / 2, 0), Order)) };
    }

    /// <summary>All that is seen and heard while there is a current.</summary>
    static SceneObject Lightning(Vector2 at, Particles sparks, params SceneObject[] arcs)
    {
        AudioSource hum = Sound("Audio/Level#electricity");
        (hum.Near, hum.Far) = (4, 16);
        var lightning = new SceneObject("lightning", at) { sparks, hum, new NearbyLoop { Source = hum } };
        foreach (SceneObject arc in arcs)
            lightning.Add(arc);
        return lightning;
    }

    static Particles Sparks(float width) => new()
    {
        Sprite = Assets.Get<Sprite>("FX/effects#drop"), Color = Color.Parse("#FFEBA3"), InWorld = true, Order = Order, Source = ParticleSource.Box(width, 0.1f),
        Rate = 20, Lifetime = new(0.2f, 0.4f), Speed = new(1, 4), Gravity = 14, Size = new(0.05f, 0.1f),
    };
}
