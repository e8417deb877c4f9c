using Mirevale.Gameplay;
using Mirevale.LevelObjects.Breaking;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Electricity;

static class ElectricTemplates
{
    const int Order = 90;   // for sparks, in front of figures

    /// <summary>Creates a pole with electric arcs running down both sides.</summary>
    [Template("Prefabs/LevelObjects/ElectricPole")]
    static SceneObject BuildPole()
    {
        var device = new ZapDevice
        {
            damage = 8, zapDelay = 2, zapDuration = 0.8f, stickZapCooldown = 0.3f, electicityParticle = CreateSparks(1.2f),
            zapSound = LevelParts.GetLevelSound("Zap"),
        };
        return new("ElectricPole", layer: "zone")
        {
            device, new Collider(Shape.Box(1.6f, 4.4f, new(0, 2.2f))) { IsTrigger = true },
            BuildLightning(new(0, 0.1f), device.electicityParticle, Arc.Build(new(-0.61f, 4.3f), new(-0.61f, 0), Order), Arc.Build(new(0.61f, 4.3f), new(0.61f, 0), Order)),
            new SceneObject("pole", layer: "ground")
            {
                CreatePicture("Props/electric#pole", -40),
                new Collider(Shape.Box(0.32f, 4.7f, new(0, 2.35f))), new Collider(Shape.Box(1.64f, 0.28f, new(0, 4.3f))), new Collider(Shape.Box(0.26f, 0.28f, new(-0.61f, 4.52f))), new Collider(Shape.Box(0.26f, 0.28f, new(0.61f, 4.52f))),
                new Collider(Shape.Box(0.64f, 0.64f, new(0, 1.62f))),
            },
        };
    }

    /// <summary>Creates a conductive metal plate for the ground.</summary>
    [Template("Prefabs/LevelObjects/MetalPlate")]
    static SceneObject BuildPlate() => BuildConductor("MetalPlate", "Props/electric#plate", Shape.Box(2, 0.2f, new(0, 0.1f)), arcWidth: 1.8f, arcHeight: 0.24f);

    /// <summary>Creates a bare wire between two insulators. The origin is the centre.</summary>
    [Template("Prefabs/LevelObjects/Wire")]
    static SceneObject BuildWire() => BuildConductor("Wire", "Props/electric#wire", Shape.Solid(
    [
        new(-2, -0.12f), new(-1.72f, -0.12f), new(-1.72f, -0.07f), new(1.72f, -0.07f), new(1.72f, -0.12f), new(2, -0.12f),
        new(2, 0.12f), new(1.72f, 0.12f), new(1.72f, 0.07f), new(-1.72f, 0.07f), new(-1.72f, 0.12f), new(-2, 0.12f),
    ]), arcWidth: 3.6f, arcHeight: 0);

    /// <summary>Creates a sparking fuse box on an arm that reaches to the right. Its door breaks on the first hit, and the level decides what happens next.</summary>
    [Template("Prefabs/LevelObjects/FuseBox")]
    static SceneObject BuildFuseBox()
    {
        Particles sparks = CreateSparks(0.9f);
        sparks.Rate = 6;
        var door = new Breakable { health = 1, breakParticlesName = "BulletMetal", breakAudioInfo = LevelParts.GetLevelSound("Zap") };
        return new("FuseBox")
        {
            CreatePicture("Props/electric#fuses", -41), new SceneObject("sparks", position: new(0, -0.6f)) { sparks },
            new SceneObject("door") { door, new Body { Kinematic = true }, new Collider(Shape.Box(1.3f, 1.3f)), CreatePicture("Props/electric#fuse-door", -40) },
        };
    }

    /// <summary>Creates the arc that appears wherever a shock stuns something.</summary>
    [Template("Prefabs/LevelObjects/Shock")]
    static SceneObject BuildShock() => new("Shock") { Arc.Build(new(-0.3f, -0.4f), new(0.3f, 0.5f), Order) };

    /// <summary>Creates a conductive object. It never moves, but needs a body because trigger zones ignore objects without one.</summary>
    static SceneObject BuildConductor(string name, string picture, Shape shape, float arcWidth, float arcHeight)
    {
        var conductive = new Conductive
        {
            dischargeRate = 0.5f, maxDischarge = 4, chargeLoss = 1, lightningParticles = CreateSparks(arcWidth), lightningTemplate = Assets.Get<Template>("Prefabs/LevelObjects/Shock")!,
        };
        return new(name) { conductive, new Body { Kinematic = true }, new Collider(shape), CreatePicture(picture, -40), BuildLightning(new(0, arcHeight), conductive.lightningParticles, Arc.Build(new(-arcWidth / 2, 0), new(arcWidth / 2, 0), Order)) };
    }

    /// <summary>Creates the sparks, arcs and hum that are active while a current flows.</summary>
    static SceneObject BuildLightning(Vector2 position, Particles sparks, params SceneObject[] arcs)
    {
        AudioSource hum = CreateSound("Audio/Level#electricity");
        (hum.Near, hum.Far) = (4, 16);
        var lightning = new SceneObject("lightning", position) { sparks, hum, new NearbyLoop { Source = hum } };
        foreach (SceneObject arc in arcs)
            lightning.Add(arc);
        return lightning;
    }

    static Particles CreateSparks(float width) => new()
    {
        Sprite = Assets.Get<Sprite>("FX/effects#drop"), Color = Color.Parse("#FFEBA3"), InWorldSpace = true, Order = Order, Source = ParticleSource.Box(width, 0.1f),
        Rate = 20, Lifetime = new(0.2f, 0.4f), Speed = new(1, 4), Gravity = 14, Size = new(0.05f, 0.1f),
    };
}
