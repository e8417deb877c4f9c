using System.Numerics;
using System.Runtime.CompilerServices;
using static Engine.Tests.Physics.Stage;

namespace Engine.Tests.Physics;

public sealed class ReportTests
{
    sealed class Ears(Action<string, Contact?, Collider>? heard = null) : Component, IContactListener, ITriggerListener
    {
        public readonly List<string> Log = [];
        public int Stays;

        public void ContactBegan(Contact contact) => Note("began", contact, contact.Other);
        public void ContactStays(Contact contact) => Stays++;
        public void ContactEnded(Contact contact) => Note("ended", contact, contact.Other);
        public void TriggerEntered(Collider own, Collider other) => Note("entered", null, other);
        public void TriggerStays(Collider own, Collider other) => Stays++;
        public void TriggerExited(Collider own, Collider other) => Note("left", null, other);

        void Note(string what, Contact? contact, Collider other)
        {
            Log.Add(what);
            heard?.Invoke(what, contact, other);
        }
    }

    [Fact]
    public void A_hit_is_told_to_both_sides_with_what_it_weighed()
    {
        Begin(floor: true);
        var seen = new List<(Vector2 Velocity, Vector2 Impulse, float Strength, int Points, Vector2 Normal, bool IsFloor)>();
        Ears Listen() => new((what, c, other) =>
        {
            if (what == "began")
                seen.Add((c!.Velocity, c.Impulse, c.ImpulseMagnitude, c.Points.Length, c.Points[0].Normal, c.OtherBody is null));
        });
        Body box = Put(Shape.Box(1, 1), new(0, 5.5f), mass: 3);
        Ears onBox = box.Object.Add(Listen());
        Ears onFloor = Scenes.Active.Roots[0].Add(Listen());
        Run(1.5);
        Assert.Equal(["began"], onBox.Log);
        Assert.Equal(["began"], onFloor.Log);
        seen.Sort((a, b) => b.IsFloor.CompareTo(a.IsFloor));   // as the box sees it first
        Assert.Equal(9.9f, seen[0].Velocity.Y, 0.3f);
        Assert.Equal(29.7f, seen[0].Impulse.Y, 1f);
        Assert.Equal(seen[0].Impulse.Y, seen[0].Strength, 0.1f);
        Assert.Equal((2, Vector2.UnitY, true), (seen[0].Points, seen[0].Normal, seen[0].IsFloor));
        Assert.Equal((-seen[0].Velocity, -seen[0].Impulse, -Vector2.UnitY, false), (seen[1].Velocity, seen[1].Impulse, seen[1].Normal, seen[1].IsFloor));
        Run(2);
        Assert.True(box.IsAsleep);
        int stays = onBox.Stays;
        Run(1);
        Assert.Equal(stays + 50, onBox.Stays);
    }

    public static TheoryData<string, Action<Body>> Departures => new()
    {
        { "destroyed", body => body.Object.Destroy() },
        { "its collider destroyed", body => body.Get<Collider>()!.Destroy() },
        { "switched off", body => body.Object.Active = false },
        { "its collider disabled", body => body.Get<Collider>()!.Enabled = false },
        { "teleported", body => body.Object.Position = new(50, 50) },
        { "on another layer", body => body.Object.Layer = 9 },
        { "told to ignore", body => body.Get<Collider>()!.Ignore(Scenes.Active.Roots[0].Get<Collider>()!) },
        { "not colliding", body => body.Collides = false },
        { "a trigger", body => body.Get<Collider>()!.IsTrigger = true },
    };

    [Theory]
    [MemberData(nameof(Departures))]
    public void The_other_hears_the_end_when_one_is(string how, Action<Body> leave)
    {
        Begin(floor: true);
        Layers.SetCollide(0, 9, false);
        Ears ears = Scenes.Active.Roots[0].Add(new Ears());
        Body body = Put(Shape.Box(1, 1), new(0, 0.5f));
        Run(2);
        leave(body);
        Run(0.04);
        Assert.Equal(how == "a trigger" ? ["began", "ended", "entered"] : ["began", "ended"], ears.Log);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_trigger_tells_who_passes_through(bool kinematic, bool inPieces)
    {
        Begin();
        Engine.Physics.Gravity = default;
        Shape shape = inPieces ? Shape.Solid([new(-1, -1), new(1, -1), new(1, 1), new(0.5f, 1), new(0.5f, 0), new(-0.5f, 0), new(-0.5f, 1), new(-1, 1)]) : Shape.Box(2, 2);
        Collider zone = Fixed(shape);
        zone.IsTrigger = true;
        Ears onZone = zone.Object.Add(new Ears());
        Body body = Put(Shape.Circle(0.25f), new(-3, -0.7f));
        Ears onBody = body.Object.Add(new Ears { Enabled = false });   // a disabled listener hears all the same
        body.Kinematic = kinematic;
        body.Velocity = new(2, 0);
        Run(3);
        Assert.Equal(["entered", "left"], onZone.Log);
        Assert.Equal(["entered", "left"], onBody.Log);
        Assert.Equal(62, onZone.Stays, 2f);
    }

    [Fact]
    public void Listeners_may_create_and_destroy_anything()
    {
        Begin(floor: true);
        var errors = new List<string>();
        EngineLog.Sink = (_, text) => errors.Add(text);
        var made = new List<Body>();
        for (int i = 0; i < 6; i++)
        {
            Body body = Put(Shape.Box(0.5f, 0.5f), new(i * 0.5f, 0.5f + i * 0.01f));
            if (i > 0)
                body.Object.Add(new HingeJoint { OtherBody = made[^1] });
            made.Add(body);
            int kind = i;
            body.Object.Add(new Ears((what, _, other) =>
            {
                if (what != "began")
                    return;
                if (kind == 0)
                    body.Object.Destroy();
                if (kind == 1)
                    body.Destroy();
                if (kind == 2)
                {
                    other.Object.Destroy();
                    Fixed(Shape.Box(200, 2), new(0, -1));
                }
                if (kind == 3)
                    Put(Shape.Circle(0.2f), new(0, 3)).Object.Add(new WeldJoint { OtherBody = body });
                if (kind == 4)
                {
                    body.Object.Active = false;
                    Engine.Physics.Raycast(new(0, 5), -Vector2.UnitY, 9, LayerSet.All, out RayHit _);
                }
                if (kind == 5)
                    throw new InvalidOperationException("a listener fails");
            }));
        }
        Run(3);
        EngineLog.Sink = EngineLog.ToConsole;
        Assert.All(errors, e => Assert.Contains("a listener fails", e));
        Assert.NotEmpty(errors);
        Assert.False(made[0].Exists() || made[1].Exists());
    }

    [Fact]
    public void A_thousand_small_scenes_leave_nothing_behind()
    {
        Begin(floor: true);
        Run(0.02);
        (int, int, int) Count() => (Simulation.World.BodyList.Count, Simulation.World.ProxyCount, Simulation.World.JointList.Count);
        (int, int, int) before = Count();
        WeakReference last = null!;
        for (int i = 0; i < 1000; i++)
            last = ComeAndGo(switchedOff: i % 2 == 0);
        Run(0.04);
        Assert.Equal(before, Count());
        GC.Collect();
        Assert.False(last.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference ComeAndGo(bool switchedOff)
    {
        var crate = new SceneObject("crate") { new Collider(Shape.Box(1, 1)), new Body() };
        var wheel = new SceneObject("wheel", new(0, 1)) { new Collider(Shape.Circle(0.2f)), new Body(), new HingeJoint { OtherBody = crate.Get<Body>(), Motor = new(90, 1) } };
        var top = new SceneObject("scene") { crate, wheel, new SceneObject("zone") { new Collider(Shape.Circle(3)) { IsTrigger = true }, new Ears() } };
        Scenes.Active.Add(top);
        Run(0.04);
        if (switchedOff)
            top.Active = false;
        top.Destroy();
        return new(top);
    }
}
