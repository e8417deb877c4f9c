using Mirevale.Core.Bodies;
using Mirevale.LevelObjects.Fire;
using Mirevale.LevelObjects.LooseObjects;
using Mirevale.LevelObjects.Machines;
using static Mirevale.Gameplay.LevelParts;
using static Mirevale.LevelObjects.Items.ItemTemplates;

namespace Mirevale.LevelObjects.Breaking;

static class BreakableTemplates
{
    const int Order = -40;

    /// <summary>Creates a crate that sometimes contains money.</summary>
    [Template("Prefabs/LevelObjects/Box")]
    static SceneObject BuildBox()
    {
        var breakable = new Breakable { health = 3, breakParticlesName = "Wood", breakAudioInfo = GetEffectSound("Crack") };
        var box = new SceneObject("Box") { breakable, new RestartableBody(), new Body { Mass = 6 }, new Collider(Shape.Box(1, 1)), CreatePicture("Props/crate", Order), CreateImpactSound("HitWood") };
        FireTemplates.MakeFlammable(box, 0.7f, 0.6f, new(0, 0.1f));
        HideMoney(box, default, breakable.OnBreakEvent);
        return box;
    }

    /// <summary>Creates a cage with three balls that fly out when a figure hits the bars.</summary>
    [Template("Prefabs/LevelObjects/Cage")]
    static SceneObject BuildCage()
    {
        SceneObject[] balls = [BuildBall(-0.52f, 0.54f), BuildBall(0.52f, 0.54f), BuildBall(0, 1)];
        var cage = new BreakableCage { ObjectsToRelease = [.. balls], Bars = new("bars") { CreatePicture("Props/cage#bars", Order + 2), new Collider(Shape.Box(2, 2, new(0, 1))) } };
        var latch = new ColliderEventSender { eventType = ColliderEventType.single, collisionMask = Layers.CreateSet("stickman", "stickman-enemy") };
        latch.collisionEvent.Add(cage.Break);
        cage.Bars.Add(latch);
        var root = new SceneObject("Cage") { cage, CreatePicture("Props/cage#cage", Order), new Collider(Shape.Box(2, 0.24f, new(0, 0.12f))), new Collider(Shape.Box(2, 0.24f, new(0, 1.88f))), cage.Bars, balls[0], balls[1], balls[2] };
        HideMoney(root, Vector2.UnitY, latch.collisionEvent);
        return root;
    }

    static SceneObject BuildBall(float x, float y) => new("ball", position: new(x, y), active: false)
    {
        CreatePicture("Props/cage#ball", Order + 1), new Collider(Shape.Circle(0.3f)) { Surface = new(0.6f, Bounce: 0.7f, BounceMix: CombineMode.Maximum) }, new Body { Mass = 0.6f },
        new RandomForceOnActivate { _force = new() { Value = new() { Min = 2, Max = 5 } }, _angle = new() { Value = new() { Min = 45, Max = 135 } } },
    };

    /// <summary>Creates a slab of ice too slippery to stop on. The origin is the centre.</summary>
    [Template("Prefabs/LevelObjects/Ice")]
    static SceneObject BuildIce() => new("Ice", layer: "ground")
    {
        new PhysicsMaterialOverrider { MaterialToSet = IcySurface }, new Collider(Shape.Box(4, 0.5f)), CreatePicture("Props/ice", Order),
    };

    /// <summary>Creates a haystack for soft landings. It can burn down.</summary>
    [Template("Prefabs/LevelObjects/Haystack")]
    static SceneObject BuildHaystack()
    {
        Vector2[] outline = [new(-1.2f, 0), new(-1.12f, 0.59f), new(-0.85f, 1.03f), new(-0.39f, 1.3f), new(0.39f, 1.3f), new(0.85f, 1.03f), new(1.12f, 0.59f), new(1.2f, 0)];
        var stack = new SceneObject("Haystack") { new CollisionImpulseMod { Modifier = 0.1f }, new Collider(Shape.Solid(outline)), CreatePicture("Props/haystack", Order) };
        FireTemplates.MakeFlammable(stack, 1.8f, 0.8f, new(0, 0.6f));
        return stack;
    }
}
