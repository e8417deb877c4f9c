using Mirevale.Core.Bodies;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;
using Mirevale.LevelObjects.Machines;

namespace Mirevale.LevelObjects.Fluids;

static class WaterTemplates
{
    const int FrontOrder = 100,   // in front of everything in the water
        BackOrder = -80;   // behind everything in the water
    const float Width = 8, Height = 4;

    [Template("Prefabs/LevelObjects/Water")]
    static SceneObject BuildWater()
    {
        Mesh placeholder = LevelParts.CreateRectangle(Box.FromCenter(default, new(Width, Height)));   // for the map editor, which doesn't simulate the surface
        var water = new Water
        {
            FluidCollider = new(Shape.Box(Width, Height)) { IsTrigger = true },
            density = 1000, propDensity = 200, stickmanDensity = 700, minDrag = 1.5f, minAngularDrag = 1.5f,
            meshRend = CreateLayer(placeholder, FrontOrder), backRend = CreateLayer(placeholder, BackOrder),
            SplashSound = LevelParts.GetEffectSound("SplashSmall"), BigSplashSound = LevelParts.GetEffectSound("Splash"), SplashParticles = CreateSplashParticles(),
        };
        water.Tint = Color.Parse("#2F94AD");
        return new("Water", layer: "zone") { water, water.FluidCollider, water.backRend, water.meshRend, new UnderwaterSound { Fluid = water }, new SceneObject("crown") { water.SplashParticles } };
    }

    /// <summary>Creates a fountain that launches anyone who swims or dives into it. The origin is on the water's surface.</summary>
    [Template("Prefabs/LevelObjects/Fountain")]
    static SceneObject BuildFountain()
    {
        const float depth = 2.4f, height = 2.4f, width = 2.6f, speed = 15;
        var jet = new Fan
        {
            force = 260, maxVelocity = speed, triggerHeight = height + depth, forceCurve = new(new(0, 0.6f), new(1, 1)),
            bladesT = new("foam", position: new(0, -height)) { LevelParts.CreatePicture("Props/fireworks#foam", FrontOrder + 1) }, bladeSpeedFactor = 0.05f,
            windParticles = new()
            {
                Sprite = Assets.Get<Sprite>("FX/effects#disc"), Source = ParticleSource.Cone(6, radius: 0.15f), Emits = false, InWorldSpace = true, Order = FrontOrder - 1,
                Rate = 50, Lifetime = new(1.2f, 1.5f), Speed = new(speed * 0.7f, speed * 0.8f), Size = new(0.14f, 0.36f), Gravity = 12, SizeCurve = new(new(0, 1), new(1, 0.6f)),
                Colors = new((0, Palette.Cream), (1, Color.Parse("#A9F2F0"))),
            },
        };
        return new("Fountain")
        {
            new SceneObject("jet", position: new(0, height), layer: "zone")
            {
                jet, new Collider(Shape.Box(width, height + depth, new(0, -(height + depth) / 2))) { IsTrigger = true }, jet.bladesT, new SceneObject("drops", position: new(0, -height), angle: 90) { jet.windParticles },
            },
        };
    }

    /// <summary>Creates a motorboat. The origin is on the water's surface.</summary>
    [Template("Prefabs/LevelObjects/Boat")]
    static SceneObject BuildBoat()
    {
        const string sheet = "Vehicles/vehicles#";
        const int backOrder = -60, hullOrder = 70;
        var boat = new Boat
        {
            Rb = new() { Mass = 90, Center = new(0, -0.1f) }, EngineForce = 700, EngineTorque = 60,
            Bubbles = new()
            {
                Sprite = Assets.Get<Sprite>("FX/effects#disc"), Source = ParticleSource.Circle(0.15f), Emits = false, InWorldSpace = true, Order = FrontOrder - 1,
                Rate = 24, Lifetime = new(0.5f, 1), Speed = new(0.2f, 0.8f), Size = new(0.08f, 0.26f), Gravity = -1.5f, SizeCurve = ParticleFactory.ShrinkCurve,
            },
            Propeller = new("screw", position: new(-1.9f, -0.24f)) { LevelParts.CreatePicture(sheet + "boat-screw", backOrder) },
            EngineSound = LevelParts.CreateSound("Audio/Vehicles#engine-small"), SplashSound = AudioInfoSO.Get("Vehicles/Boat"),
        };
        (boat.EngineSound.Loop, boat.EngineSound.Pitch) = (true, 0.7f);
        return new("Boat")
        {
            boat, boat.Rb, boat.EngineSound, new RestartableBody(), new AdditionalPhysicsParams { Density = 300 },
            new Collider(Shape.Solid([new(-1.8f, 0.46f), new(-1.68f, -0.28f), new(1, -0.28f), new(1.86f, 0.64f), new(1.6f, 0.64f), new(0.9f, 0.02f), new(-1.5f, 0.02f), new(-1.6f, 0.46f)])),
            new SceneObject("back") { LevelParts.CreatePicture(sheet + "boat-back", backOrder) },
            new SceneObject("motor", position: new(-1.82f, 0.2f)) { LevelParts.CreatePicture(sheet + "boat-motor", hullOrder - 1) },
            boat.Propeller,
            new SceneObject("hull") { LevelParts.CreatePicture(sheet + "boat", hullOrder) },
            new SceneObject("bubbles", position: new(-1.9f, -0.24f)) { boat.Bubbles },
        };
    }

    static MeshVisual CreateLayer(Mesh mesh, int order) => new() { Mesh = mesh, Order = order, Shader = Assets.Get<Shader>("FX/Water") };

    static Particles CreateSplashParticles() => new()
    {
        Sprite = Assets.Get<Sprite>("FX/effects#disc"), Source = ParticleSource.Outline(GetCrownPoint), Emits = false, InWorldSpace = true, Order = FrontOrder - 1,
        Lifetime = new(0.5f, 0.9f), Speed = new(0.1f, 0.7f), Size = new(0.16f, 0.4f), Gravity = 12, EdgeColors = new([(0, Palette.Cream)]), SizeCurve = new(new(0, 1), new(1, 0.4f)),
    };

    /// <summary>Returns a point on the zigzag outline of a crown. <paramref name="fraction"/> runs from 0 on the left to 1 on the right.</summary>
    static Vector2 GetCrownPoint(float fraction) => new(fraction - 0.5f, 0.6f + 0.4f * MathF.Abs(fraction * 10 % 2 - 1));
}
