using Mirevale.Core.Bodies;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Machines;

static class MachineTemplates
{
    const int Order = -40;

    const string RocketCrateSprite = "Props/machines#rocket-crate";
    const float ZoneSize = 4;   // metres

    static readonly LayerSet CuttingSoundLayers = Layers.CreateSet("Default", "grabable", "stickman", "stickman-enemy", "stickman-ignore", "projectile", "splinter");   // layers of objects that make cutting sounds when they touch a saw

    /// <summary>Creates a circular saw. The origin is the axle.</summary>
    [Template("Prefabs/LevelObjects/CircularSaw")]
    static SceneObject BuildCircularSaw()
    {
        var saw = new CircularSaw
        {
            damage = 8000, audioPlayMask = CuttingSoundLayers,
            audioSource = LimitHearingRange(CreateSound("Audio/Level#saw-cut")), WhineSound = CreateHum("Audio/Level#saw"),
            Blade = new("blade") { CreatePicture("Props/machines#saw", Order) },
            Sparks = ParticleFactory.CreateSawSparks(),
        };
        return new("CircularSaw")
        {
            saw, saw.Blade, saw.audioSource, saw.WhineSound, saw.WhineSound.Source, new Collider(Shape.Circle(0.66f)), new SceneObject("sparks") { saw.Sparks },
        };
    }

    /// <summary>Creates a rotating arm with a saw at each end, switched on from the start.</summary>
    [Template("Prefabs/LevelObjects/RotatingBlade")]
    static SceneObject BuildRotatingBlade()
    {
        const float arm = 2.5f;
        var razor = new Body { Kinematic = true };
        SceneObject left = BuildCircularSaw(), right = BuildCircularSaw();
        (left.LocalPosition, right.LocalPosition) = (new(-arm, 0), new(arm, 0));
        return new("RotatingBlade")
        {
            new RotatingBlade { razorsRb = [razor], rotationSpeed = 120, isUsed = true },
            new SceneObject("arms") { razor, new Collider(Shape.Box(2 * arm, 0.3f)), new Collider(Shape.Circle(0.25f)), CreatePicture("Props/machines#blade-arm", Order - 1), left, right },
        };
    }

    /// <summary>Creates a fan strong enough to lift a figure.</summary>
    [Template("Prefabs/LevelObjects/Fan")]
    static SceneObject BuildFan()
    {
        const float baseHeight = 0.9f, height = 6;
        SpeedSound hum = CreateHum("Audio/Level#fan");
        var fan = new Fan
        {
            force = 40, maxVelocity = 8, forceCurve = new(new(0, 0.1f), new(1, 1)), triggerHeight = height,
            bladesT = new("blades", position: new(0, 0.78f)) { CreatePicture("Props/machines#fan-blades", Order - 1) }, bladeSpeedFactor = 0.5f,
            windParticles = CreateWindParticles(12, height),
        };
        (fan.windParticles.SpeedCurve, fan.windParticles.Source) = (new(new(0, 1), new(1, 0.35f)), ParticleSource.Cone(0, radius: 0.9f));
        return new("Fan")
        {
            hum, hum.Source, CreatePicture("Props/machines#fan", Order), CreatePicture("Props/machines#fan-back", Order - 2), fan.bladesT,
            new Collider(Shape.Solid([new(-0.92f, 1.06f), new(-0.68f, 1.06f), new(-0.68f, 0.94f), new(0.68f, 0.94f), new(0.68f, 1.06f), new(0.92f, 1.06f), new(0.92f, 0.36f), new(0.7f, 0), new(-0.7f, 0), new(-0.92f, 0.36f)])),
            new SceneObject("wind", position: new(0, baseHeight + height), layer: "zone") { fan, new Collider(Shape.Box(2, height, new(0, -height / 2))) { IsTrigger = true } },
            new SceneObject("streaks", position: new(0, baseHeight), angle: 90) { fan.windParticles },
        };
    }

    [Template("Prefabs/LevelObjects/Cannon")]
    static SceneObject BuildCannon()
    {
        Particles flash = ParticleFactory.CreateFlash("hit", 0.1f, 1.6f), smoke = ParticleFactory.CreatePuffs(9, ParticleSource.Cone(50, radius: 0.1f), new(0.35f, 0.8f), "#FFF4DE", "#E8D5CC");
        (flash.Emits, smoke.Emits, smoke.Speed) = (false, false, new(2, 9));
        Vector2[] top = [new(-0.6f, 0.08f), new(-0.44f, 0.22f), new(-0.2f, 0.36f), new(0.7f, 0.29f), new(0.74f, 0.36f), new(1.02f, 0.36f)];
        var cannon = new Cannon
        {
            targetTrackRadius = 15, cannonBallTemplate = Assets.Get<Template>(CannonballPath)!, cannonballMass = 8, shotVelocity = 18, cannonballDisapearTime = 8,
            shootRate = 2, maxAmmoCount = 12, minShootAngleThreshold = 5, rotateSpeed = 3, minMaxLocalAngles = new(-10, 190),
            _shootSound = LevelParts.GetWeaponSound("Cannon"),
            trunkCollider = new(Shape.Solid([.. top, .. top.Reverse().Select(static corner => corner with { Y = -corner.Y })])),
            Barrel = new("barrel") { CreatePicture("Props/machines#cannon-barrel", Order - 1) },
            cannoballSpawnAnchor = new("muzzle", position: new(0.9f, 0)) { flash, smoke },
            Smoke = [flash, smoke],
            indicatorSprite = CreatePicture("Props/machines#cannon-light", Order + 1),
            idleColor = Palette.Mint, attackColor = Palette.Crimson, outOffAmmoColor = Color.Parse("#7C86B8"),
        };
        cannon.cannonRotationAnchor = new("anchor", position: new(0, 0.66f)) { cannon.trunkCollider, cannon.Barrel, cannon.cannoballSpawnAnchor };
        return new("Cannon")
        {
            cannon, cannon.cannonRotationAnchor, CreatePicture("Props/machines#cannon", Order), new SceneObject("light", position: new(0, 0.66f)) { cannon.indicatorSprite },
            new Collider(Shape.Solid([new(-0.7f, 0.1f), new(-0.2f, 0.78f), new(-0.05f, 0.84f), new(0.08f, 0.84f), new(0.22f, 0.78f), new(0.66f, 0.1f), new(0.6f, 0), new(-0.64f, 0)])),
        };
    }

    const string CannonballPath = "Prefabs/LevelObjects/Cannonball";

    [Template(CannonballPath)]
    static SceneObject BuildCannonball() => new("Cannonball", layer: "projectile")
    {
        new Body { CollidesContinuously = true }, new PhysBody { damageMultiplier = 2 }, new Collider(Shape.Circle(0.2f)), CreatePicture("Props/machines#cannonball", Order), CreateImpactSound("HitMetal"),
    };

    /// <summary>Creates a wind zone that blows to the right.</summary>
    [Template("Prefabs/LevelObjects/ForceArea")]
    static SceneObject BuildForceArea()
    {
        var area = new ForceArea { _force = 20, _maxVelocity = 10, Wind = new("wind") { BuildStreaks("streaks", x: -ZoneSize / 2, angle: 0, length: ZoneSize) } };
        return BuildZone("ForceArea", area, area.Wind);
    }

    /// <summary>Creates a zone that pulls objects towards its vertical centre line.</summary>
    [Template("Prefabs/LevelObjects/Funnel")]
    static SceneObject BuildFunnel() => BuildZone("Funnel", new Funnel { _force = 20, _maxVelocity = 10, _axis = Vector2.UnitX },
        BuildStreaks("from the left", x: -ZoneSize / 2, angle: 0, length: ZoneSize / 2), BuildStreaks("from the right", x: ZoneSize / 2, angle: 180, length: ZoneSize / 2));

    static SceneObject BuildZone(string name, Component effect, params SceneObject[] streaks)
    {
        SpeedSound windSound = CreateHum("Audio/Level#wind");
        var zone = new SceneObject(name, layer: "zone") { effect, windSound, windSound.Source, new Collider(Shape.Box(ZoneSize, ZoneSize)) { IsTrigger = true } };
        foreach (SceneObject streak in streaks)
            zone.Add(streak);
        return zone;
    }

    static SceneObject BuildStreaks(string name, float x, float angle, float length)
    {
        Particles wind = CreateWindParticles(7, length);
        wind.Source = ParticleSource.Cone(0, radius: ZoneSize / 2 - 0.1f);
        return new(name, position: new(x, 0), angle) { wind };
    }

    [Template("Prefabs/LevelObjects/RocketCrate")]
    static SceneObject BuildRocketCrate()
    {
        RocketCrate crate = CreateRocketCrate(out SceneObject nozzles);
        crate.Body = new() { Mass = 5 };
        return new("RocketCrate")
        {
            crate, crate.Body, crate.RoarSound, crate.RoarSound.Source, new SelfForceEffector { _force = 60, _maxVelocity = 10, _point = nozzles }, nozzles,
            new RestartableBody(), new RigidbodyController(), new CollisionImpulseMod { Modifier = 0.2f },
            new Collider(Shape.Box(1, 1)), CreateNozzleCollider(0.24f), CreateNozzleCollider(-0.24f), CreatePicture(RocketCrateSprite, Order), CreateImpactSound("HitWood"),
        };
    }

    /// <summary>Creates a rocket crate without a body, for another object to carry.</summary>
    internal static SceneObject BuildStowedRockets(out RocketCrate crate)
    {
        crate = CreateRocketCrate(out SceneObject nozzles);
        return new("rockets") { crate, crate.RoarSound, crate.RoarSound.Source, nozzles, CreatePicture(RocketCrateSprite, Order) };
    }

    static RocketCrate CreateRocketCrate(out SceneObject nozzles)
    {
        var crate = new RocketCrate
        {
            RoarSound = CreateHum("Audio/Ropes#jet"), LaunchSound = GetEffectSound("FireworkStart"), BurstSound = GetEffectSound("FireworkBurst"),
            Sparks = MakeContinuous(ParticleFactory.CreateDebris("drop", 0, ParticleSource.Cone(60), new(0.08f, 0.16f), "#FFEBA3", "#FFC93C"), rate: 60),
            Flames = MakeContinuous(ParticleFactory.CreateBurst("disc", 0, ParticleSource.Cone(20, radius: 0.28f)), rate: 180),
            Smoke = MakeContinuous(ParticleFactory.CreatePuffs(0, ParticleSource.Cone(20, radius: 0.2f), new(0.3f, 0.7f)), rate: 30),
        };
        (crate.Flames.Speed, crate.Flames.Lifetime, crate.Flames.Size) = (new(2, 6), new(0.15f, 0.4f), new(0.3f, 0.6f));
        crate.Flames.SizeCurve = ParticleFactory.ShrinkCurve;
        crate.Flames.ColorCurve = ParticleFactory.CreateSteppedGradient((0, "#FFF9E3"), (0.2f, "#FFC93C"), (0.5f, "#FF7F3F"), (0.8f, "#E8364F"));
        (crate.Smoke.Lifetime, crate.Smoke.Order) = (new(0.6f, 1.1f), Order - 2);
        nozzles = new("nozzles", position: new(-0.7f, 0), angle: 180) { crate.Sparks, crate.Flames, crate.Smoke };
        return crate;
    }

    /// <summary>Turns a burst of particles into a continuous stream, initially switched off and drawn behind the machine.</summary>
    static Particles MakeContinuous(Particles burst, float rate)
    {
        (burst.Emits, burst.Loops, burst.Rate, burst.Order) = (false, true, rate, Order - 1);
        return burst;
    }

    static Collider CreateNozzleCollider(float y) => new(Shape.Box(0.26f, 0.34f, new(-0.63f, y)));

    /// <summary>Creates a wheel that rolls on its own.</summary>
    [Template("Prefabs/LevelObjects/Wheel")]
    static SceneObject BuildWheel() => new("Wheel")
    {
        new SelfTorqueEffector { _torque = 8 }, new RestartableBody(), new RigidbodyController(),
        new Body { Mass = 10, Drag = 0.1f }, new Collider(Shape.Circle(0.6f)) { Surface = new(1) }, CreatePicture("Props/machines#wheel", Order), CreateImpactSound("HitWood"),
    };

    /// <summary>Creates streaks of wind that fly <paramref name="length"/> metres to the right.</summary>
    static Particles CreateWindParticles(float speed, float length) => new()
    {
        Sprite = Assets.Get<Sprite>("Props/machines#wind"), Order = Order + 1, Rate = 12,
        Lifetime = length / speed * 1.4f, Speed = speed, Size = new(0.7f, 1.3f), ColorCurve = new() { Alphas = [(0, 0), (0.1f, 1), (0.7f, 1), (1, 0)] },
    };

    /// <summary>Creates the steady hum of a running machine.</summary>
    static SpeedSound CreateHum(string sound) => new() { Source = LimitHearingRange(CreateSound(sound)), TopSpeed = 1, Speed = 1, PitchRange = new(0.5f, 1) };

    static AudioSource LimitHearingRange(AudioSource source)
    {
        (source.Near, source.Far) = (3, 16);
        return source;
    }
}
