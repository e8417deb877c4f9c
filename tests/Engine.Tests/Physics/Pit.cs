namespace Engine.Tests.Physics;

/// <summary>Ten ragdolls and 300 boxes falling into a pit. All limbs listen for contacts.</summary>
static class Pit
{
    const int LimbLayer = 3;

    sealed class ContactListener : Component, IContactListener;

    public static void Begin()
    {
        Loop.Begin();
        Layers.SetCollision(LimbLayer, LimbLayer, false);
        Scenes.Active.Add(new("pit") { new Collider(Shape.Box(26, 2, position: new(0, -1))), new Collider(Shape.Box(1, 40, position: new(-12.5f, 18))), new Collider(Shape.Box(1, 40, position: new(12.5f, 18))) });
        for (int i = 0; i < 300; i++)
            Scenes.Active.Add(new("box", new(-10 + i % 20 * 1.05f, 0.4f + i / 20 * 0.8f), angle: i) { new Collider(Shape.Box(0.7f, 0.7f)), new Body { Mass = 2 } });
        for (int i = 0; i < 10; i++)
            foreach (Body limb in new Figure(new(-9 + i * 2, 14), LimbLayer).Bodies)
                limb.Object.Add(new ContactListener());
        Step();   // the first step creates all bodies in the solver
    }

    public static void Step() => Loop.Frame(Clock.Step);

    public static void StepUntilAsleep()
    {
        var bodies = new List<Body>();
        Scenes.All(bodies);
        for (int i = 0; i < 5000 && !bodies.TrueForAll(b => b.IsAsleep); i++)
            Step();
    }
}
