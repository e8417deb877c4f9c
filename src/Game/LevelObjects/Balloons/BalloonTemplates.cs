using Mirevale.Core.Bodies;
using Mirevale.Effects.Bursts;
using Mirevale.LevelObjects.Fire;
using Mirevale.Stick.Behaviour.Speech;
using static Mirevale.Gameplay.LevelParts;
using static Mirevale.LevelObjects.Balloons.BalloonCrew;
using static Mirevale.LevelObjects.Balloons.BalloonFlight;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>Creates hot-air balloons. The origin is the centre of the basket floor.</summary>
static class BalloonTemplates
{
    const int BackOrder = -62,   // behind the crew
        FrontOrder = 80;   // in front of the crew
    const float RiggingHeight = 2.38f;   // metres from the basket floor to the balloon's mouth
    const float ImpactDamageFactor = 0.1f;   // multiplier for impact damage; balloons should knock figures around, not hurt them
    const float SinkingDensity = 1300;   // kg/m³; denser than water, so the basket drags down enemies holding on to it

    [Template("Prefabs/LevelObjects/RedBalloon")]
    static SceneObject BuildRedBalloon() => BuildBalloon("red");

    [Template("Prefabs/LevelObjects/YellowBalloon")]
    static SceneObject BuildYellowBalloon() => BuildBalloon("yellow");

    /// <summary>Creates a balloon protected from above by a saucepan.</summary>
    [Template("Prefabs/LevelObjects/PurpleBalloon")]
    static SceneObject BuildPurpleBalloon()
    {
        SceneObject root = BuildBalloon("purple");
        HotBalloon balloon = root.GetInChildren<HotBalloon>()!;
        balloon.Pan = new() { Crew = balloon.Crew, BoastLines = Assets.Get<SO_DialogueConfigs>("Stick/Minds/Lines/Pan")! };
        Vector2[] rim = [.. Enumerable.Range(0, 7).Select(static i => Center + (Radius + 0.12f) * Geometry.Direction(30 + 20 * i))];
        balloon.Object.Add(new SceneObject("pan") { balloon.Pan, new Collider(Shape.Solid(rim)), CreateImpactSound("HitMetal"), CreatePicture("Props/balloons#pan", BackOrder + 2) });
        return root;
    }

    static SceneObject BuildBalloon(string color)
    {
        var leak = ParticleFactory.CreatePuffs(0, ParticleSource.Cone(12), new(0.3f, 0.7f), "#FFF4DE", "#E8D5CC", "#FFFFFF");
        (leak.Loops, leak.Emits, leak.Rate, leak.Speed) = (true, false, 40, new(6, 12));
        var crew = new BalloonCrew { PanicLines = Assets.Get<SO_DialogueConfigs>("Stick/Minds/Lines/Balloon")! };
        var flight = new BalloonFlight
        {
            Envelope = new() { HasGravity = false, Mass = 20, Drag = 0.5f }, Basket = new() { Kinematic = true, Mass = 25, SpinDrag = 1 },
            EnvelopeCollider = new(Shape.Circle(Radius, Center)) { Surface = new(0.2f, Bounce: 0.6f, BounceMix: CombineMode.Maximum) },
        };
        var balloon = crew.Balloon = new()
        {
            Flight = flight, Crew = crew, LeakParticles = leak, HissSound = CreateSound("Audio/Level#balloon"),
            Face = CreatePicture("Props/balloons#smug", BackOrder + 1), ShockedFace = Assets.Get<Sprite>("Props/balloons#shocked")!, DeflatedFace = Assets.Get<Sprite>("Props/balloons#spent")!,
        };
        var flammable = new FlammableComponent();
        flammable.OnFireStart.Add(balloon.Burn);
        flight.VisualRoot = new("visuals") { CreatePicture("Props/balloons#" + color, BackOrder), new SceneObject("face") { balloon.Face }, new SceneObject("leak") { leak } };
        return new("HotBalloon")
        {
            new AdditionalPhysicsParams { Density = SinkingDensity },
            new SceneObject("silk", position: new(0, RiggingHeight)) { balloon, flight, flammable, new CollisionImpulseMod { Modifier = ImpactDamageFactor }, flight.Envelope, flight.EnvelopeCollider, balloon.HissSound, flight.VisualRoot },
            new SceneObject("basket")
            {
                flight.Basket, crew, new CollisionImpulseMod { Modifier = ImpactDamageFactor }, new HingeJoint { OtherBody = flight.Envelope, Anchor = new(0, RiggingHeight), OtherAnchor = default },
                new SceneObject("rigging") { CreatePicture("Props/balloons#rigging", BackOrder - 1) },
                new SceneObject("front") { CreatePicture("Props/balloons#basket", FrontOrder) },
                new Collider(Shape.Box(2, 0.2f, new(0, -0.1f))) { Surface = GrippySurface },
                new Collider(Shape.Box(0.14f, RimHeight, new(-RimHalfWidth, RimHeight / 2))), new Collider(Shape.Box(0.14f, RimHeight, new(RimHalfWidth, RimHeight / 2))),
            },
        };
    }
}
