using Mirevale.Core.Bodies;
using Mirevale.Effects.Bursts;
using Mirevale.LevelObjects.Fire;
using Mirevale.Stick.Behaviour.Speech;
using static Mirevale.Gameplay.LevelParts;
using static Mirevale.LevelObjects.Balloons.BalloonCrew;
using static Mirevale.LevelObjects.Balloons.BalloonFlight;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>Their origin is the middle of the basket's floor.</summary>
static class BalloonTemplates
{
    /// <summary>The order of pictures behind the crew and before it.</summary>
    const int Behind = -62, Before = 80;

    /// <summary>In metres, from the basket's floor up to the mouth of the silk.</summary>
    const float Rigging = 2.38f;

    /// <summary>The share of a blow that hurts: whoever gets in its way is only thrown about.</summary>
    const float Softness = 0.1f;

    /// <summary>Heavier than water: whoever still hangs on to it goes under, and is soon out of it.</summary>
    const float Sodden = 1300;

    [Template("Prefabs/LevelObjects/RedBalloon")]
    static SceneObject Red() => Balloon("red");

    [Template("Prefabs/LevelObjects/YellowBalloon")]
    static SceneObject Yellow() => Balloon("yellow");

    /// <summary>A saucepan on its head keeps off whatever comes from above.</summary>
    [Template("Prefabs/LevelObjects/PurpleBalloon")]
    static SceneObject Purple()
    {
        SceneObject whole = Balloon("purple");
        HotBalloon balloon = whole.GetInChildren<HotBalloon>()!;
        balloon.Pan = new() { Crew = balloon.Crew, Boasts = Assets.Get<SO_DialogueConfigs>("Stick/Minds/Lines/Pan")! };
        Vector2[] rim = [.. Enumerable.Range(0, 7).Select(static i => Middle + (Radius + 0.12f) * Geometry.Direction(30 + 20 * i))];
        balloon.Object.Add(new SceneObject("pan") { balloon.Pan, new Collider(Shape.Solid(rim)), ImpactSound("HitMetal"), Picture("Props/balloons#pan", Behind + 2) });
        return whole;
    }

    static SceneObject Balloon(string color)
    {
        var air = ParticleParts.Puffs(0, ParticleSource.Cone(12), new(0.3f, 0.7f), "#FFF4DE", "#E8D5CC", "#FFFFFF");
        (air.Loops, air.Emits, air.Rate, air.Speed) = (true, false, 40, new(6, 12));
        var crew = new BalloonCrew { Cries = Assets.Get<SO_DialogueConfigs>("Stick/Minds/Lines/Balloon")! };
        var flight = new BalloonFlight
        {
            Silk = new() { HasGravity = false, Mass = 20, Drag = 0.5f }, Basket = new() { Kinematic = true, Mass = 25, SpinDrag = 1 },
            Hull = new(Shape.Circle(Radius, Middle)) { Surface = new(0.2f, Bounce: 0.6f, BounceMix: CombineMode.Maximum) },
        };
        var balloon = crew.Balloon = new()
        {
            Flight = flight, Crew = crew, Leak = air, Hiss = Sound("Audio/Level#balloon"),
            Face = Picture("Props/balloons#smug", Behind + 1), Shocked = Assets.Get<Sprite>("Props/balloons#shocked")!, Spent = Assets.Get<Sprite>("Props/balloons#spent")!,
        };
        var flammable = new FlammableComponent();
        flammable.OnFireStart.Add(balloon.Burn);
        flight.Look = new("look") { Picture("Props/balloons#" + color, Behind), new SceneObject("face") { balloon.Face }, new SceneObject("leak") { air } };
        return new("HotBalloon")
        {
            new AdditionalPhysicsParams { Density = Sodden },
            new SceneObject("silk", at: new(0, Rigging)) { balloon, flight, flammable, new CollisionImpulseMod { Modifier = Softness }, flight.Silk, flight.Hull, balloon.Hiss, flight.Look },
            new SceneObject("basket")
            {
                flight.Basket, crew, new CollisionImpulseMod { Modifier = Softness }, new HingeJoint { OtherBody = flight.Silk, Anchor = new(0, Rigging), OtherAnchor = default },
                new SceneObject("rigging") { Picture("Props/balloons#rigging", Behind - 1) },
                new SceneObject("front") { Picture("Props/balloons#basket", Before) },
                new Collider(Shape.Box(2, 0.2f, new(0, -0.1f))) { Surface = Grippy },
                new Collider(Shape.Box(0.14f, RimHeight, new(-RimSide, RimHeight / 2))), new Collider(Shape.Box(0.14f, RimHeight, new(RimSide, RimHeight / 2))),
            },
        };
    }
}
