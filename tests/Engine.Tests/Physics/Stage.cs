using System.Numerics;

namespace Engine.Tests.Physics;

/// <summary>Builds small worlds of bodies and lets them run, one frame a step.</summary>
static class Stage
{
    public static void Begin(bool floor = false)
    {
        Loop.Begin();
        if (floor)
            Fixed(Shape.Box(200, 2), new(0, -1));
    }

    public static void Run(double seconds)
    {
        for (int i = 0; i < Math.Round(seconds / Clock.Step); i++)
            Loop.Frame(Clock.Step);
    }

    public static Body Put(Shape shape, Vector2 at = default, float mass = 1, int layer = 0)
    {
        var body = new Body { Mass = mass };
        Scenes.Active.Add(new("body", at) { new Collider(shape), body }).Layer = layer;
        return body;
    }

    public static Collider Fixed(Shape shape, Vector2 at = default, int layer = 0)
    {
        var collider = new Collider(shape);
        Scenes.Active.Add(new("fixed", at) { collider }).Layer = layer;
        return collider;
    }

    public static Vector2 Place(this Body body) => body.SimulatedTransform.Position;
}
