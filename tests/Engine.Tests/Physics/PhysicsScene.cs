using System.Numerics;

namespace Engine.Tests.Physics;

/// <summary>Builds small physics scenes and simulates them, one step per frame.</summary>
static class PhysicsScene
{
    public static void Begin(bool hasFloor = false)
    {
        Loop.Begin();
        if (hasFloor)
            AddCollider(Shape.Box(200, 2), new(0, -1));
    }

    public static void Run(double seconds)
    {
        for (int i = 0; i < Math.Round(seconds / Clock.Step); i++)
            Loop.Frame(Clock.Step);
    }

    public static Body AddBody(Shape shape, Vector2 at = default, float mass = 1, int layer = 0)
    {
        var body = new Body { Mass = mass };
        Scenes.Active.Add(new("body", at) { new Collider(shape), body }).Layer = layer;
        return body;
    }

    public static Collider AddCollider(Shape shape, Vector2 at = default, int layer = 0)
    {
        var collider = new Collider(shape);
        Scenes.Active.Add(new("fixed", at) { collider }).Layer = layer;
        return collider;
    }

    public static Vector2 GetPosition(this Body body) => body.SimulatedTransform.Position;
}
