using Mirevale.LevelObjects.LooseObjects;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Explosives;

static class ExplosiveTemplates
{
    const int Order = -40;

    public static readonly LayerSet TargetLayers = Layers.CreateSet("Default", "grabable", "stickman", "stickman-enemy", "stickman-ignore", "projectile", "splinter");   // everything explosions can move or damage
    static readonly string[] BurstEffects = ["Firework_0", "Firework_1", "Firework_2", "Firework_3", "Firework_4"];
    static readonly Shape BarrelShape = Shape.Box(0.84f, 1.2f);

    [Template("Prefabs/LevelObjects/ExplosiveBarrel")]
    static SceneObject BuildExplosiveBarrel() => BuildExplosive("ExplosiveBarrel", "Props/barrel-explosive", BarrelShape, mass: 20, new ExplosiveBarrel
    {
        explosionDamage = 5, explosionForce = 12, explosionRadius = 6, explosionUpwardsModifier = 1.5f,
        explodeFromCollision = true, minCollisionImpulse = 28,
        explosionCameraShake = GetCameraShake("Medium"), Debris = GetDebrisSprite("scrap"),
    });

    /// <summary>Creates a barrel whose explosion throws objects far but does little damage.</summary>
    [Template("Prefabs/LevelObjects/RadioactiveBarrel")]
    static SceneObject BuildRadioactiveBarrel() => BuildExplosive("RadioactiveBarrel", "Props/explosives#barrel-radioactive", BarrelShape, mass: 20, new ExplosiveBarrel
    {
        explosionDamage = 2, explosionForce = 20, explosionRadius = 8, explosionUpwardsModifier = 2,
        explosionCameraShake = GetCameraShake("Medium"), Debris = GetDebrisSprite("scrap-sun"),
    });

    /// <summary>Creates a fuel tank with a huge explosion.</summary>
    [Template("Prefabs/LevelObjects/FuelTank")]
    static SceneObject BuildFuelTank() => BuildExplosive("FuelTank", "Props/explosives#fuel-tank", CreateMirroredShape(
        new(0.2f, 1.34f), new(0.2f, 1.2f), new(0.62f, 1.19f), new(0.91f, 1.05f), new(1.03f, 0.88f), new(1.06f, 0.68f), new(1.03f, 0.48f), new(0.91f, 0.31f),
        new(0.7f, 0.19f), new(0.7f, 0), new(0.46f, 0), new(0.46f, 0.16f)), mass: 120, new ExplosiveBarrel
    {
        explosionDamage = 8, explosionForce = 15, explosionRadius = 10, explosionUpwardsModifier = 2,
        explosionCameraShake = GetCameraShake("Heavy"), Debris = GetDebrisSprite("scrap"),
    });

    [Template("Prefabs/LevelObjects/ClaymoreMine")]
    static SceneObject BuildClaymoreMine()
    {
        const float beamStartY = 0.42f, beamEndY = 1.4f;
        var mine = new ClaymoreMine
        {
            explosionDamage = 5, explosionForce = 8, explosionRadius = 3, explosionUpwardsModifier = 3,
            explosionCameraShake = GetCameraShake("Light"), explosionAudioInfo = GetEffectSound("BlastSmall"), Debris = GetDebrisSprite("scrap-steel"),
            lineRend = new() { Points = [new(0, beamStartY), new(0, beamEndY)], Width = 0.07f, Order = Order + 1, Gradient = new((0, Color.Parse("#FF6B75")), (1, Color.Parse("#FF6B7500"))) },
            colorBlinkCurve = new(new(0, 0.25f), new(0.45f, 0.25f), new(0.5f, 1), new(0.7f, 1), new(0.85f, 0.25f), new(1, 0.25f)),
            beepAudioSource = CreateSound("Audio/Effects#beep"),
        };
        (mine.beepAudioSource.Near, mine.beepAudioSource.Far) = (3, 14);
        SceneObject root = BuildExplosive("ClaymoreMine", "Props/explosives#mine", CreateMirroredShape(
            new(0, 0.6f), new(0.42f, 0.54f), new(0.42f, 0.18f), new(0.37f, 0), new(0.22f, 0), new(0.14f, 0.17f)), mass: 15, mine);
        root.Add(mine.lineRend);
        root.Add(mine.beepAudioSource);
        root.Add(new SceneObject("trigger", layer: "zone")
        {
            new Collider(Shape.Box(0.84f, 0.2f, new(0, 0.6f))) { IsTrigger = true },
            new Collider(Shape.Box(0.1f, beamEndY - beamStartY, new(0, (beamEndY + beamStartY) / 2))) { IsTrigger = true },
        });
        return root;
    }

    /// <summary>Creates a box that launches five rockets when it explodes.</summary>
    [Template("Prefabs/LevelObjects/FireworkBox")]
    static SceneObject BuildFireworkBox()
    {
        var box = new Explosive_FireworkBox
        {
            explosionDamage = 2, explosionForce = 6, explosionRadius = 3, explosionUpwardsModifier = 1,
            explosionCameraShake = GetCameraShake("Light"), explosionAudioInfo = GetEffectSound("BlastSmall"), fireworkAudioInfo = GetEffectSound("FireworkStart"), Debris = GetDebrisSprite("scrap-card"),
        };
        SceneObject root = BuildExplosive("FireworkBox", "Props/explosives#firework-box", CreateMirroredShape(
            new(0, 1.06f), new(0.15f, 0.87f), new(0.3f, 1.02f), new(0.44f, 0.85f), new(0.44f, 0.7f), new(0.58f, 0.7f), new(0.58f, 0)), mass: 15, box);
        for (int i = -2; i <= 2; i++)
        {
            Explosive_FireworkRocket rocket = CreateRocket();
            box.rockets.Add(rocket);
            root.Add(new SceneObject("rocket", position: new(i * 0.14f, 0.48f - 0.03f * Math.Abs(i)), angle: i * -14, layer: "projectile") { rocket, rocket.RocketCollider, rocket.exhaustParticles, BuildRocketPicture() });
        }
        return root;
    }

    /// <summary>Creates fireworks in the sky around the origin.</summary>
    [Template("Prefabs/LevelObjects/FireworkShow")]
    static SceneObject BuildFireworkShow() => new("FireworkShow") { new FireworkShow { BurstEffects = BurstEffects } };

    static Explosive_FireworkRocket CreateRocket() => new()
    {
        explosionDamage = 3, explosionForce = 6, explosionRadius = 2.5f, explosionMask = TargetLayers,
        explodeFromCollision = true, minCollisionImpulse = 0,
        explosionAudioInfo = GetEffectSound("FireworkBurst"),
        startSpeed = 4, acceleration = 25, maxSpeed = 16,
        noiseAmount = 4, noiseFrequency = 2, gravityAmount = 0.004f, ignoreCollisionTime = 0.15f,
        explosionParticleList = BurstEffects,
        exhaustParticles = new()
        {
            Sprite = Assets.Get<Sprite>("FX/effects#drop"), Emits = false, Rate = 60, InWorldSpace = true, Order = Order - 2, Source = ParticleSource.Cone(360),
            Lifetime = new(0.2f, 0.4f), Speed = new(0, 0.8f), Size = new(0.12f, 0.26f), SizeCurve = new(new(0, 1), new(1, 0.2f)),
            ColorCurve = new((0, Color.Parse("#FFF9E3")), (0.25f, Color.Parse("#FFC93C")), (0.6f, Color.Parse("#FF7F3F"))) { Stepped = true },
        },
        RocketCollider = new(Shape.Solid([new(0, 0.34f), new(0.13f, 0.17f), new(0.13f, -0.18f), new(0.05f, -0.45f), new(-0.05f, -0.45f), new(-0.13f, -0.18f), new(-0.13f, 0.17f)])) { Enabled = false },
    };

    /// <summary>Creates the rocket's visual, turned to point up because the sprite points right.</summary>
    static SceneObject BuildRocketPicture() => new("picture", angle: 90) { CreatePicture("Props/explosives#firework-rocket", Order - 1) };

    static SceneObject BuildExplosive(string name, string picture, Shape shape, float mass, Explosive explosive)
    {
        explosive.explosionMask = TargetLayers;
        explosive.explosionAudioInfo ??= GetEffectSound("BlastNear");
        return new(name) { explosive, new RestartableBody(), new Body { Mass = mass }, new Collider(shape), CreatePicture(picture, Order), CreateImpactSound("HitMetal") };
    }

    /// <summary>Creates a symmetrical shape from its right half, given from top to bottom.</summary>
    static Shape CreateMirroredShape(params Vector2[] rightHalf) => Shape.Solid([.. rightHalf, .. rightHalf.Reverse().Select(static point => point with { X = -point.X })]);

    static Sprite GetDebrisSprite(string name) => Assets.Get<Sprite>("FX/blast#" + name)!;
}
