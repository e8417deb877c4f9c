using System.Numerics;
using static Engine.Tests.Physics.Stage;

namespace Engine.Tests.Physics;

public sealed class SleepTests
{
    sealed class Ears : Component, ITriggerListener
    {
        public readonly List<Collider> Inside = [];
        public void TriggerEntered(Collider own, Collider other) => Inside.Add(other);
        public void TriggerExited(Collider own, Collider other) => Inside.Remove(other);
    }

    public static TheoryData<string, Action<Collider, Body>, bool> Changes => new()
    {
        { "nothing", (_, _) => { }, false },
        { "the floor goes", (floor, _) => floor.Object.Destroy(), true },
        { "the floor is switched off", (floor, _) => floor.Object.Active = false, true },
        { "the floor sinks", (floor, _) => floor.Object.Position -= new Vector2(0, 1), true },
        { "the floor shrinks", (floor, _) => floor.Object.Scale = new(1, 0.5f), true },
        { "the floor gets another form", (floor, _) => floor.Shape = Shape.Box(1, 1, at: new(40, 0)), true },
        { "the layers part", (_, _) => Layers.SetCollide(0, 5, false), true },
        { "gravity turns", (_, _) => Engine.Physics.Gravity = new(0, 1), true },
        { "a push", (_, body) => body.AddForce(new(3, 0), ForceKind.Impulse), true },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void A_sleeper_wakes_when(string what, Action<Collider, Body> change, bool wakes)
    {
        Begin();
        Collider floor = Fixed(Shape.Box(20, 1), layer: 5);
        Body body = Put(Shape.Box(1, 1), new(0, 1)), upper = Put(Shape.Box(1, 1), new(0, 2));
        Run(3);
        Assert.True(body.IsAsleep && upper.IsAsleep);
        Vector2 before = upper.Place();
        change(floor, body);
        Run(0.5);
        Assert.True(Vector2.Distance(upper.Place(), before) > 0.02f == wakes, what);
    }

    [Fact]
    public void A_trigger_notices_who_sleeps_where_it_comes_to()
    {
        Begin(floor: true);
        Body body = Put(Shape.Box(1, 1), new(0, 0.5f));
        Run(3);
        Collider zone = Fixed(Shape.Box(2, 2));
        zone.IsTrigger = true;
        Ears ears = zone.Object.Add(new Ears());
        Run(0.04);
        Assert.Equal([body.Get<Collider>()!], ears.Inside);
        Run(3);
        zone.Object.Position = new(10, 0);
        Run(0.04);
        Assert.Empty(ears.Inside);
        zone.Object.Position = default;
        Run(0.04);
        Assert.Single(ears.Inside);
    }

    [Fact]
    public void Small_corrections_of_a_target_leave_it_asleep_until_they_add_up()
    {
        Begin();
        Body body = Put(Shape.Box(0.2f, 1));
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
    public void Who_falls_out_of_the_world_sleeps_until_he_is_put_elsewhere()
    {
        Begin(floor: true);
        Body high = Put(Shape.Circle(0.2f), new(150, 0)), low = Put(Shape.Circle(0.2f), new(150, -1));
        low.Object.Add(new HingeJoint { OtherBody = high, OtherAnchor = default });
        Run(4);
        Assert.False(high.IsAsleep || low.IsAsleep);
        Run(4);
        Assert.True(high.IsAsleep && low.IsAsleep);
        Assert.InRange(low.Place().Y, -250, -100);
        high.Object.Position = new(0, 2);
        low.Object.Position = new(0, 1);
        Run(1);
        Assert.Equal(0.2f, low.Place().Y, 0.05f);
    }

    [Fact]
    public void A_step_allocates_no_more_than_it_may()
    {
        Pit.Begin();
        Pit.StepUntilAsleep();
        Pit.Step();
        Assert.Equal(0, BytesOf(100));
        Pit.Begin();   // a second time: by now all lists have grown
        Assert.InRange(BytesOf(200), 0, 5_000);
    }

    static long BytesOf(int steps)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < steps; i++)
            Pit.Step();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / steps;
    }
}
