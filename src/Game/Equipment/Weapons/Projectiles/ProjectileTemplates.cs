using Mirevale.Core.Bodies;
using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Explosives;
using Mirevale.LevelObjects.Fire;
using Mirevale.LevelObjects.Props.Objects;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>Creates the projectiles weapons fire.</summary>
static class ProjectileTemplates
{
    const int Order = TrailTemplates.Order + 1, IceOrder = Order + 4;   // in front of figures
    const int BoltOrder = 50;   // between the torso and the near arm

    [Template("Prefabs/Weapons/Projectiles/Grenade")]
    static SceneObject BuildGrenade() => BuildGrenade("Grenade");

    [Template("Prefabs/Weapons/Projectiles/Bauble")]
    static SceneObject BuildBauble() => BuildGrenade("Bauble");

    static SceneObject BuildGrenade(string name) => CreateProjectile(name, new LauncherProjectile_Grenade
    {
        ExplosionRange = 3.5f, ExplosionDamage = 12, ExplosionForce = 8, ExplosionUpFactor = 1.5f, ExplosionDelay = 1.2f, ExplosionMask = ExplosiveTemplates.TargetLayers,
        ExplosionParticlesName = "FX/Particles/Grenade", ExplosionAudioInfo = LevelParts.GetEffectSound("BlastSmall"),
    }, new() { Mass = 1 }, new(Shape.Circle(0.18f)) { Surface = new(0.8f, Bounce: 0.15f, BounceMix: CombineMode.Minimum) }, LevelParts.CreateImpactSound("HitMetal", 5), TrailTemplates.CreateTrailVisual(0.12f, 0.14f, "#FFEBA3"));

    [Template("Prefabs/Weapons/Projectiles/Flare")]
    static SceneObject BuildFlare()
    {
        const float radius = 0.9f;
        var zone = new Collider(Shape.Circle(radius)) { IsTrigger = true };
        Particles flames = ParticleFactory.CreateFlames(rate: 120, ParticleSource.Circle(radius / 2)), embers = FireParts.CreateEmbers(radius), smoke = FireParts.CreateSmoke(radius);
        (flames.Size, embers.Rate) = (new(0.35f, 0.9f), 12);
        embers.Speed = 0;   // negative gravity makes the embers rise whichever way the flare points
        embers.Gravity = -5;
        smoke.Speed = 0;
        smoke.Gravity = -4;
        var flare = new LauncherProjectile_Flare
        {
            Duration = 6, FireDuration = 2, Particles = [flames, smoke, embers],
            FireArea = new(),
            AudioSource = LevelParts.CreateSound("Audio/Level#fire"), VolumeCurve = new(new(0, 1), new(0.8f, 1), new(1, 0)),
            SpawnAudio = LevelParts.GetEffectSound("FireworkStart"),
        };
        flare.AudioSource.Loop = true;
        var roughSurface = new Surface(4, FrictionMix: CombineMode.Maximum, BounceMix: CombineMode.Minimum);
        SceneObject stick = CreateProjectile("Flare", flare, new() { Mass = 0.5f, SpinDrag = 8 }, new(Shape.Box(0.5f, 0.24f)) { Surface = roughSurface }, flare.AudioSource, TrailTemplates.CreateTrailVisual(0.25f, 0.2f, "#FFC93C", "#FF7F3F", "#E8364F"));
        stick.Add(new SceneObject("fire", layer: "zone") { flare.FireArea, zone });
        foreach (Particles particles in flare.Particles)
            stick.Add(new SceneObject("flames", position: new(0.2f, 0)) { particles });
        return stick;
    }

    [Template("Prefabs/Weapons/Projectiles/Snowball")]
    static SceneObject BuildSnowball()
    {
        var snow = new LauncherProjectile_Snowball
        {
            ColdDamage = 12, Snowman = Assets.Get<Template>(SnowmanTemplate.PackedSnowmanPath)!,
            StickMask = Layers.CreateSet("Default", "ground", "grabable", "stickman", "stickman-enemy", "stickman-ignore"),
            StickAudio = LevelParts.GetWeaponSound("SnowHit"), ParticleOnStick = "FX/Particles/Snowball",
            Snowcaps = [.. Enumerable.Range(0, 3).Select(static i => Assets.Get<Sprite>($"Weapons/projectiles#snowcap-{i}")!)],
            Snowcap = new() { Order = Order + 1 }, Trail = TrailTemplates.CreateTrailVisual(0.1f, 0.24f, "#F4F6FF", "#C6CFEE"),
        };
        SceneObject ball = CreateProjectile("Snowball", snow, new() { Mass = 0.2f }, new(Shape.Circle(0.17f)), snow.Trail);
        ball.Add(new SceneObject("snowcap") { snow.Snowcap });
        return ball;
    }

    [Template("Prefabs/Weapons/Projectiles/Rocket")]
    static SceneObject BuildRocket() => BuildRocket("rocket");

    [Template("Prefabs/Weapons/Projectiles/Fir")]
    static SceneObject BuildFirTree() => BuildRocket("fir");

    static SceneObject BuildRocket(string spriteName)
    {
        Particles smoke = ParticleFactory.CreatePuffs(0, ParticleSource.Point, new(0.25f, 0.45f)), flame = ParticleFactory.ApplyFireColors(ParticleFactory.CreatePuffs(0, ParticleSource.Point, new(0.2f, 0.34f)));
        smoke.Loops = true;
        smoke.Rate = 45;
        smoke.Lifetime = new(0.6f, 1);
        smoke.Speed = new(0, 0.5f);
        smoke.Order = Order - 2;
        flame.Loops = true;
        flame.Rate = 60;
        flame.Lifetime = new(0.08f, 0.16f);
        flame.Speed = new(0, 1);
        flame.Order = Order - 1;
        var rocket = new BazookaBullet
        {
            explosionDamage = 10, explosionRadius = 4, explosionForce = 8, explosionUpwardsModifier = 1, explosionMask = ExplosiveTemplates.TargetLayers,
            explosionAudioInfo = LevelParts.GetEffectSound("BlastNear"), explosionCameraShake = LevelParts.GetCameraShake("Medium"),
            checkDst = 0.4f, currentLinearSpeed = 14, directionChangeTime = 0.12f, directionMaxChangeAngle = 50, smoke = smoke,
            Hull = new("hull")
            {
                LevelParts.CreatePicture("Weapons/projectiles#" + spriteName, Order),
                new SceneObject("smoke", position: new(-0.4f, 0)) { smoke }, new SceneObject("flame", position: new(-0.45f, 0)) { flame },
            },
        };
        return new("Rocket") { rocket, rocket.Hull, new FlightTimeout(), new Body { Kinematic = true, Collides = false }, new Collider(Shape.Box(0.84f, 0.3f)) };
    }

    /// <summary>Creates a bolt. Its origin is where it enters the wall.</summary>
    [Template("Templates/Pool/BulletTrails/Bolt")]
    static SceneObject BuildBolt()
    {
        var bolt = new BulletTrail_Bolt
        {
            Mass = 0.2f, Collider = new(Shape.Box(1.3f, 0.16f, new(-0.6f, 0))) { Enabled = false }, TrailRenderer = TrailTemplates.CreateTrailVisual(0.06f, 0.16f, "#F4F6FF", "#AEB8DF"), push_before_scene_change = true,
            HitGroundAudio = LevelParts.GetWeaponSound("Bolt"), HitLimbsAudio = LevelParts.GetWeaponSound("Arrow"),
        };
        return new("Bolt", layer: "projectile") { bolt, CreateHarmlessBody(), bolt.Collider, bolt.TrailRenderer, LevelParts.CreatePicture("Weapons/projectiles#bolt", BoltOrder) };
    }

    [Template("Prefabs/Weapons/Projectiles/IceBall")]
    static SceneObject BuildIceBall()
    {
        var ball = new IceBall { iceTrapTemplate = Assets.Get<Template>(IceBlockPath)!, rb = new() { Mass = 1, CollidesContinuously = true }, Collider = new(Shape.Circle(0.18f)), shootForce = 18 };
        return new("IceBall", layer: "projectile") { ball, new FlightTimeout(), CreateHarmlessBody(), ball.rb, ball.Collider, LevelParts.CreatePicture("Weapons/projectiles#ice-ball", Order), TrailTemplates.CreateTrailVisual(0.2f, 0.26f, "#F4FBFF", "#8FD0FF") };
    }

    const string IceBlockPath = "Prefabs/Weapons/Projectiles/IceBlock";

    [Template(IceBlockPath)]
    static SceneObject BuildIceBlock()
    {
        SpriteVisual ice = LevelParts.CreatePicture("Weapons/projectiles#ice-block", IceOrder);
        ice.Mode = SpriteMode.Sliced;
        var trap = new IceTrap { Ice = ice, col = new(Shape.Box(1.5f, 2.1f)), FreezeSound = LevelParts.GetWeaponSound("Freeze"), ThawSound = LevelParts.GetWeaponSound("Thaw") };
        return new("IceBlock") { trap, ice, trap.col };
    }

    static SceneObject CreateProjectile(string name, LauncherProjectile projectile, Body body, Collider collider, params Component[] extraComponents)
    {
        (projectile.Rigidbody, projectile.push_before_scene_change, body.CollidesContinuously) = (body, true, true);
        var obj = new SceneObject(name, layer: "projectile") { projectile, new FlightTimeout(), body, CreateHarmlessBody(), collider, LevelParts.CreatePicture("Weapons/projectiles#" + name.ToLowerInvariant(), Order) };
        foreach (Component component in extraComponents)
            obj.Add(component);
        return obj;
    }

    /// <summary>Creates a component that lets projectiles hit figures without hurting them.</summary>
    static PhysBody CreateHarmlessBody() => new() { damageMultiplier = 0, useMassInDamageCalculation = false };
}
