using Engine;
using Engine.Tests.Physics;

namespace Bench;

/// <summary>Ten figures and 300 boxes fall into a pit, everybody listening, and fall asleep.</summary>
class Pile : IBench
{
    const int Limbs = 3;

    sealed class Ears : Component, IContactListener;

    public void Run()
    {
        Build();
        Step(600);   // warms up
        Measure.PrintBest("step of 10 figures and 300 boxes, falling", runs: 10, turns: 200, Build, () => Step(1));
        int steps = 0;
        while (steps++ < 10_000 && !AllAsleep()) Step(1);
        Console.WriteLine($"all asleep {steps} steps later");
        Step(10);
        Measure.Print("the same, asleep", 100, () => Step(1));
    }

    internal static void Build()
    {
        Loop.Begin();
        Layers.SetMeet(Limbs, Limbs, false);
        Scenes.Active.Add(new("pit") { new Collider(Shape.Box(26, 2, at: new(0, -1))), new Collider(Shape.Box(1, 40, at: new(-12.5f, 18))), new Collider(Shape.Box(1, 40, at: new(12.5f, 18))) });
        for (int i = 0; i < 300; i++) Scenes.Active.Add(new("box", new(-10 + i % 20 * 1.05f, 0.4f + i / 20 * 0.8f), turn: i) { new Collider(Shape.Box(0.7f, 0.7f)), new Body { Mass = 2 } });
        for (int i = 0; i < 10; i++)
            foreach (Body limb in new Figure(new(-9 + i * 2, 14), Limbs).Bodies) limb.Object.Add(new Ears());
        Step(1);   // the solver gets everything with the first
    }

    internal static void Step(int count) { for (int i = 0; i < count; i++) Loop.Frame(Clock.Step); }

    static bool AllAsleep()
    {
        var bodies = new List<Body>();
        Scenes.All(bodies);
        return bodies.TrueForAll(b => b.IsAsleep);
    }
}
