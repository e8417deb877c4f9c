using System.Numerics;
using static Engine.Tests.Physics.PhysicsScene;

namespace Engine.Tests.Physics;

public sealed class SleepTests
{
    sealed class TriggerRecorder : Component, ITriggerListener
    {
        public readonly List<Collider> Inside = [];
        public void TriggerEntered(Collider own, Collider other) => Inside.Add(other);
        public void TriggerExited(Collider own, Collider other) => Inside.Remove(other);
    }

    public static TheoryData<string, Action<Collider, Body>, bool> Changes => new()
    {
        { "nothing", (_, _) => { }, false },
        { "the floor is destroyed", (floor, _) => floor.Object.Destroy(), true },
        { "the floor is deactivated", (floor, _) => floor.Object.Active = false, true },
        { "the floor moves down", (floor, _) => floor.Object.Position -= new Vector2(0, 1), true },
        { "the floor shrinks", (floor, _) => floor.Object.Scale = new(1, 0.5f), true },
        { "the floor changes its shape", (floor, _) => floor.Shape = Shape.Box(1, 1, position: new(40, 0)), true },
        { "the layers no longer collide", (_, _) => Layers.SetCollision(0, 5, false), true },
        { "gravity reverses", (_, _) => Engine.Physics.Gravity = new(0, 1), true },
        { "a push", (_, body) => body.AddForce(new(3, 0), ForceKind.Impulse), true },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void Sleeping_bodies_wake_when_something_changes(string description, Action<Collider, Body> change, bool shouldWake)
    {
        Begin();
        Collider floor = AddCollider(Shape.Box(20, 1), layer: 5);
        Body body = AddBody(Shape.Box(1, 1), new(0, 1)), upper = AddBody(Shape.Box(1, 1), new(0, 2));
        Run(3);
        Assert.True(body.IsAsleep && upper.IsAsleep);
        Vector2 before = upper.GetPosition();
        change(floor, body);
        Run(0.5);
        Assert.True(Vector2.Distance(upper.GetPosition(), before) > 0.02f == shouldWake, description);
    }

    [Fact]
    public void Triggers_notice_sleeping_bodies_they_move_to()
    {
        Begin(hasFloor: true);
        Body body = AddBody(Shape.Box(1, 1), new(0, 0.5f));
        Run(3);
        Collider zone = AddCollider(Shape.Box(2, 2));
        zone.IsTrigger = true;
        TriggerRecorder recorder = zone.Object.Add(new TriggerRecorder());
        Run(0.04);
        Assert.Equal([body.Get<Collider>()!], recorder.Inside);
        Run(3);
        zone.Object.Position = new(10, 0);
        Run(0.04);
        Assert.Empty(recorder.Inside);
        zone.Object.Position = default;
        Run(0.04);
        Assert.Single(recorder.Inside);
    }

    [Fact]
    public void Small_target_changes_only_wake_a_body_when_they_add_up()
    {
        Begin();
        Body body = AddBody(Shape.Box(0.2f, 1));
        var hinge = new HingeJoint { Spring = new(50, 5, 0) };
        body.Object.Add(hinge);
        Run(3);
        Assert.True(body.IsAsleep);
        for (int i = 1; i <= 3; i++)
        {
            hinge.Spring = new(50, 5, i * 0.4f);
            Assert.Equal(i < 3, body.IsAsleep);
        }
        Run(3);
        Assert.True(body.IsAsleep);
        hinge.Spring = new(20, 5, 1.2f);
        Assert.False(body.IsAsleep);
    }

    [Fact]
    public void Bodies_that_fall_out_of_the_world_sleep_until_they_are_moved()
    {
        Begin(hasFloor: true);
        Body upper = AddBody(Shape.Circle(0.2f), new(150, 0)), lower = AddBody(Shape.Circle(0.2f), new(150, -1));
        lower.Object.Add(new HingeJoint { OtherBody = upper, OtherAnchor = default });
        Run(4);
        Assert.False(upper.IsAsleep || lower.IsAsleep);
        Run(4);
        Assert.True(upper.IsAsleep && lower.IsAsleep);
        Assert.InRange(lower.GetPosition().Y, -250, -100);
        upper.Object.Position = new(0, 2);
        lower.Object.Position = new(0, 1);
        Run(1);
        Assert.Equal(0.2f, lower.GetPosition().Y, 0.05f);
    }

    [Fact]
    public void Physics_steps_hardly_allocate_anything()
    {
        Pit.Begin();
        Pit.StepUntilAsleep();
        Pit.Step();
        Assert.Equal(0, MeasureBytesPerStep(100));
        Pit.Begin();   // start again, now that all lists have grown to their full size
        Assert.InRange(MeasureBytesPerStep(200), 0, 5_000);
    }

    static long MeasureBytesPerStep(int steps)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < steps; i++)
            Pit.Step();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / steps;
    }
}
