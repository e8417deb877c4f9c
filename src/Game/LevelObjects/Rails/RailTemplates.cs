using Mirevale.Core.Bodies;
using Mirevale.LevelObjects.LooseObjects;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Rails;

static class RailTemplates
{
    const int Order = -45;
    const float MinImpactDamage = 60;
    const string Sheet = "Vehicles/vehicles#";

    /// <summary>Creates rails. Levels shape them with the spline's points.</summary>
    [Template("Prefabs/LevelObjects/Rails")]
    static SceneObject BuildRails()
    {
        var spline = new SplineComponent { Spline = new() { Points = [new(0, 0), new(4, 0), new(8, -2), new(12, -2)] } };
        var line = new LineVisual { Texture = Assets.Get<Texture>("Vehicles/rails#rails"), Width = 0.6f, Order = Order };
        return new("Rails") { spline, line, new SplineRenderer { Spline = spline, LineRenderer = line }, new MSpline { Spline = spline } };
    }

    /// <summary>Creates an open minecart that figures can fall into and ride. The origin is the centre.</summary>
    [Template("Prefabs/LevelObjects/Minecart")]
    static SceneObject BuildMinecart()
    {
        const float height = 0.65f, axleOffset = 0.36f, wheelRadius = 0.21f, halfWidth = 0.68f;
        var body = new Body { Mass = 20 };
        var cart = new SplineMinecart
        {
            Rb = body, WheelOffset = new(axleOffset, height), WheelRadius = wheelRadius,
            AudioSource = CreateSound("Audio/Vehicles#rails"), ThumpSound = AudioInfoSO.Get("Vehicles/Thump"),
        };
        var root = new SceneObject("Minecart")
        {
            cart, body, cart.AudioSource, new RestartableBody(), new RigidbodyController(), new CollisionImpulseMod { Modifier = 0.5f }, new ImpactSounder { audioInfo = cart.ThumpSound, minImpactDamage = MinImpactDamage },
            // the floor reaches down to the rails, so the cart pushes figures instead of running them over
            new Collider(Shape.Box(2 * halfWidth, 0.36f, new(0, -0.4f))), new Collider(Shape.Box(0.12f, 0.8f, new(-halfWidth, 0.1f))), new Collider(Shape.Box(0.12f, 0.8f, new(halfWidth, 0.1f))),
            new SceneObject("back", position: new(0, -height)) { CreatePicture(Sheet + "minecart-back", -60) },
            new SceneObject("front", position: new(0, -height)) { CreatePicture(Sheet + "minecart", 80) },
        };
        foreach (float x in new[] { -axleOffset, axleOffset })
        {
            root.Add(new Collider(Shape.Circle(wheelRadius, new(x, wheelRadius - height))) { Surface = IcySurface });
            cart.Wheels.Add(new("wheel", position: new(x, wheelRadius - height)) { CreatePicture(Sheet + "minecart-wheel", 81) });
            root.Add(cart.Wheels[^1]);
        }
        return root;
    }
}
