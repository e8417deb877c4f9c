using System.Diagnostics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Joints;
using SolverWeldJoint = nkast.Aether.Physics2D.Dynamics.Joints.WeldJoint;

namespace Engine;

/// <summary>
/// Simulates a small separate world for a second while the game starts, so that the solver's code is compiled by the time it is needed. Otherwise, a level's
/// first steps would have hitches of up to 35 ms.
/// </summary>
static class PhysicsWarmUp
{
    const double Seconds = 1;

    public static void Run()
    {
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < Seconds)
            Simulate();
    }

    static void Simulate()
    {
        var world = new World(new SolverVector(0, -9.81f));
        ContactManager contacts = world.ContactManager;
        contacts.ContactFilter = static (_, _) => true;
        contacts.BeginContact = static _ => true;
        contacts.EndContact = static _ => { };
        contacts.PreSolve = static (SolverContact contact, ref Manifold _) => contact.Friction = 0.6f;
        contacts.PostSolve = static (_, _) => { };
        Add(Shape.Box(20, 2), new(0, -1), BodyType.Static);   // not Shape.Ground: the solver keeps its edges in static fields, which the real world also uses
        for (int i = 0; i < 60; i++)
        {
            SolverBody upper = Add(Shape.Box(0.6f, 0.6f), new(i % 8 - 4, 0.5f + i / 8 * 1.2f));
            if (i % 3 > 0)
                continue;
            SolverBody lower = Add(Shape.Capsule(0.1f, 0.6f), new(i % 8 - 4, 1.1f + i / 8 * 1.2f));
            SolverVector lowerAnchor = new(0, -0.3f), upperAnchor = new(0, 0.3f);
            world.Add(new RevoluteJoint(upper, lower, upperAnchor, lowerAnchor) { LimitEnabled = true, LowerLimit = -1, UpperLimit = 1 });
            world.Add(new SolverWeldJoint(upper, lower, upperAnchor, lowerAnchor) { FrequencyHz = 5, DampingRatio = 0.5f });
        }
        for (int i = 0; i < 100; i++)
            world.Step(Clock.Step / Simulation.Substeps);

        SolverBody Add(Shape shape, SolverVector position, BodyType type = BodyType.Dynamic)
        {
            SolverBody body = world.CreateBody(position, 0, type);
            body.Add(new Fixture(shape.Pieces[0].ToSolver(density: 1)));
            return body;
        }
    }
}
