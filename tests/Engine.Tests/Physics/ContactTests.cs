using System.Numerics;
using System.Runtime.CompilerServices;
using static Engine.Tests.Physics.PhysicsScene;

namespace Engine.Tests.Physics;

public sealed class ContactTests
{
    sealed class ContactRecorder(Action<string, Contact?, Collider>? onEvent = null) : Component, IContactListener, ITriggerListener
    {
        public readonly List<string> Log = [];
        public int StayCount;

        public void ContactBegan(Contact contact) => Record("began", contact, contact.Other);
        public void ContactStays(Contact contact) => StayCount++;
        public void ContactEnded(Contact contact) => Record("ended", contact, contact.Other);
        public void TriggerEntered(Collider own, Collider other) => Record("entered", null, other);
        public void TriggerStays(Collider own, Collider other) => StayCount++;
        public void TriggerExited(Collider own, Collider other) => Record("left", null, other);

        void Record(string eventName, Contact? contact, Collider other)
        {
            Log.Add(eventName);
            onEvent?.Invoke(eventName, contact, other);
        }
    }

    [Fact]
    public void Both_bodies_receive_the_contact_and_its_impulse()
    {
        Begin(hasFloor: true);
        var contacts = new List<(Vector2 Velocity, Vector2 Impulse, float Strength, int Points, Vector2 Normal, bool IsFloor)>();
        ContactRecorder CreateRecorder() => new((eventName, c, other) =>
        {
            if (eventName == "began")
                contacts.Add((c!.Velocity, c.Impulse, c.ImpulseMagnitude, c.Points.Length, c.Points[0].Normal, c.OtherBody is null));
        });
        Body box = AddBody(Shape.Box(1, 1), new(0, 5.5f), mass: 3);
        ContactRecorder boxRecorder = box.Object.Add(CreateRecorder());
        ContactRecorder floorRecorder = Scenes.Active.Roots[0].Add(CreateRecorder());
        Run(1.5);
        Assert.Equal(["began"], boxRecorder.Log);
        Assert.Equal(["began"], floorRecorder.Log);
        contacts.Sort((a, b) => b.IsFloor.CompareTo(a.IsFloor));   // the contact as seen by the box comes first
        Assert.Equal(9.9f, contacts[0].Velocity.Y, 0.3f);
        Assert.Equal(29.7f, contacts[0].Impulse.Y, 1f);
        Assert.Equal(contacts[0].Impulse.Y, contacts[0].Strength, 0.1f);
        Assert.Equal((2, Vector2.UnitY, true), (contacts[0].Points, contacts[0].Normal, contacts[0].IsFloor));
        Assert.Equal((-contacts[0].Velocity, -contacts[0].Impulse, -Vector2.UnitY, false), (contacts[1].Velocity, contacts[1].Impulse, contacts[1].Normal, contacts[1].IsFloor));
        Run(2);
        Assert.True(box.IsAsleep);
        int stays = boxRecorder.StayCount;
        Run(1);
        Assert.Equal(stays + 50, boxRecorder.StayCount);
    }

    public static TheoryData<string, Action<Body>> WaysToEndContact => new()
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
    [MemberData(nameof(WaysToEndContact))]
    public void The_other_body_is_told_when_a_contact_ends(string description, Action<Body> endContact)
    {
        Begin(hasFloor: true);
        Layers.SetCollision(0, 9, false);
        ContactRecorder recorder = Scenes.Active.Roots[0].Add(new ContactRecorder());
        Body body = AddBody(Shape.Box(1, 1), new(0, 0.5f));
        Run(2);
        endContact(body);
        Run(0.04);
        Assert.Equal(description == "a trigger" ? ["began", "ended", "entered"] : ["began", "ended"], recorder.Log);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Triggers_report_bodies_that_pass_through(bool kinematic, bool inPieces)
    {
        Begin();
        Engine.Physics.Gravity = default;
        Shape shape = inPieces ? Shape.Solid([new(-1, -1), new(1, -1), new(1, 1), new(0.5f, 1), new(0.5f, 0), new(-0.5f, 0), new(-0.5f, 1), new(-1, 1)]) : Shape.Box(2, 2);
        Collider zone = AddCollider(shape);
        zone.IsTrigger = true;
        ContactRecorder zoneRecorder = zone.Object.Add(new ContactRecorder());
        Body body = AddBody(Shape.Circle(0.25f), new(-3, -0.7f));
        ContactRecorder bodyRecorder = body.Object.Add(new ContactRecorder { Enabled = false });   // disabled listeners are still called
        body.Kinematic = kinematic;
        body.Velocity = new(2, 0);
        Run(3);
        Assert.Equal(["entered", "left"], zoneRecorder.Log);
        Assert.Equal(["entered", "left"], bodyRecorder.Log);
        Assert.Equal(62, zoneRecorder.StayCount, 2f);
    }

    [Fact]
    public void Contact_listeners_can_create_and_destroy_anything()
    {
        Begin(hasFloor: true);
        var errors = new List<string>();
        EngineLog.Sink = (_, text) => errors.Add(text);
        var bodies = new List<Body>();
        for (int i = 0; i < 6; i++)
        {
            Body body = AddBody(Shape.Box(0.5f, 0.5f), new(i * 0.5f, 0.5f + i * 0.01f));
            if (i > 0)
                body.Object.Add(new HingeJoint { OtherBody = bodies[^1] });
            bodies.Add(body);
            int kind = i;
            body.Object.Add(new ContactRecorder((eventName, _, other) =>
            {
                if (eventName != "began")
                    return;
                if (kind == 0)
                    body.Object.Destroy();
                if (kind == 1)
                    body.Destroy();
                if (kind == 2)
                {
                    other.Object.Destroy();
                    AddCollider(Shape.Box(200, 2), new(0, -1));
                }
                if (kind == 3)
                    AddBody(Shape.Circle(0.2f), new(0, 3)).Object.Add(new WeldJoint { OtherBody = body });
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
        EngineLog.Sink = EngineLog.WriteToConsole;
        Assert.All(errors, e => Assert.Contains("a listener fails", e));
        Assert.NotEmpty(errors);
        Assert.False(bodies[0].Exists() || bodies[1].Exists());
    }

    [Fact]
    public void Destroyed_objects_leave_nothing_behind()
    {
        Begin(hasFloor: true);
        Run(0.02);
        (int, int, int) Count() => (Simulation.World.BodyList.Count, Simulation.World.ProxyCount, Simulation.World.JointList.Count);
        (int, int, int) before = Count();
        WeakReference last = null!;
        for (int i = 0; i < 1000; i++)
            last = CreateAndDestroy(deactivate: i % 2 == 0);
        Run(0.04);
        Assert.Equal(before, Count());
        GC.Collect();
        Assert.False(last.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference CreateAndDestroy(bool deactivate)
    {
        var crate = new SceneObject("crate") { new Collider(Shape.Box(1, 1)), new Body() };
        var wheel = new SceneObject("wheel", new(0, 1)) { new Collider(Shape.Circle(0.2f)), new Body(), new HingeJoint { OtherBody = crate.Get<Body>(), Motor = new(90, 1) } };
        var root = new SceneObject("scene") { crate, wheel, new SceneObject("zone") { new Collider(Shape.Circle(3)) { IsTrigger = true }, new ContactRecorder() } };
        Scenes.Active.Add(root);
        Run(0.04);
        if (deactivate)
            root.Active = false;
        root.Destroy();
        return new(root);
    }
}
