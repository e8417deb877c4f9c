using System.Diagnostics;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using FlatWeld = nkast.Aether.Physics2D.Dynamics.Joints.WeldJoint;

namespace Engine;

/// <summary>
/// Runs a small world of its own until the solver's code is compiled well. It has no ground of lines: the solver keeps their edges in statics, which must
/// not be shared with the real world.
/// </summary>
static class WarmUp
{
    const double Seconds = 1;

    public static void Run()
    {
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < Seconds) Play();
    }

    static void Play()
    {
        var world = new World(new FlatVector(0, -9.81f));
        world.CreateEdge(new(-20, 0), new(20, 0));
        Add(Shape.Box(1, 9), new(-5, 4), BodyType.Static);
        for (int i = 0; i < 40; i++)
        {
            FlatBody upper = Add(i % 4 == 0 ? Shape.Circle(0.3f) : Shape.Box(0.6f, 0.6f), new(i % 8 - 4, 1 + i * 0.4f));
            FlatBody lower = Add(Shape.Capsule(0.1f, 0.6f), new(i % 8 - 4, 0.6f + i * 0.4f));
            FlatVector below = new(0, -0.2f), above = new(0, 0.2f);
            world.Add(new RevoluteJoint(upper, lower, below, above) { LimitEnabled = true, UpperLimit = 1 });
            world.Add(new FlatWeld(upper, lower, below, above) { FrequencyHz = 5, DampingRatio = 0.5f });
        }
        for (int i = 0; i < 100; i++) world.Step((float)Clock.Step / Simulation.Substeps);

        FlatBody Add(Shape shape, FlatVector at, BodyType type = BodyType.Dynamic)
        {
            FlatBody body = world.CreateBody(at, 0, type);
            body.Add(new Fixture(shape.Pieces[0].ToFlat(density: 1)));
            return body;
        }
    }
}
