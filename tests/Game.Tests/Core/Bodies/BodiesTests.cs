using Mirevale.Core.Bodies;
using Mirevale.Unused.Bodies;

namespace Mirevale.Tests.Core.Bodies;

public class BodiesTests
{
    [Theory]
    [InlineData("decoration", true)]
    [InlineData("Default", false)]
    [InlineData(null, false)]
    public void A_guarded_ball_stops_before_what_it_would_pass_through(string? guardedLayer, bool isStopped)
    {
        Loop.Begin();
        Physics.Gravity = default;
        Scenes.Active.Add(new("wall", at: new(5.3f, 0), layer: "decoration") { new Collider(Shape.Box(0.05f, 20)) });   // the solver lets it pass
        var guard = new DontGoThroughThings { layerMask = guardedLayer == null ? default : Layers.Set(guardedLayer) };
        var ball = new Body { Velocity = new(1 / Clock.Step, 0) };
        Scenes.Active.Add(new("ball") { new Collider(Shape.Circle(0.25f)), ball, guard });

        Steps(20);
        Assert.Equal(isStopped, ball.Object.Position.X < 5.3f);
    }

    [Fact]
    public void A_guard_lets_pass_what_was_carried_or_put_elsewhere()
    {
        Loop.Begin();
        Physics.Gravity = default;
        Scenes.Active.Add(new("wall", at: new(5, 0)) { new Collider(Shape.Box(1, 20)) });
        var guard = new DontGoThroughThings { layerMask = LayerSet.All };
        var ball = new Body { Kinematic = true };
        SceneObject o = Scenes.Active.Add(new("ball") { new Collider(Shape.Circle(0.25f)), ball, guard });

        o.Position = new(10, 0);
        Steps(1);
        ball.Kinematic = false;
        Steps(1);
        Assert.Equal(10, o.Position.X, 0.01f);

        o.Position = new(0, 0);
        guard.ResetDontGoThroughThings();
        Steps(1);
        Assert.Equal(0, o.Position.X, 0.01f);
    }

    [Theory]
    [InlineData(ColliderEventType.single, ColliderEventDetectionType.collision, "grabable", 1)]
    [InlineData(ColliderEventType.reusable, ColliderEventDetectionType.collision, "grabable", 3)]
    [InlineData(ColliderEventType.reusable, ColliderEventDetectionType.trigger, "grabable", 0)]
    [InlineData(ColliderEventType.reusable, ColliderEventDetectionType.collision, "ground", 0)]
    public void A_sender_tells_what_touches_it(ColliderEventType type, ColliderEventDetectionType detection, string layer, int expected)
    {
        Loop.Begin();
        int told = 0;
        var sender = new ColliderEventSender { eventType = type, detectionType = detection, collisionMask = Layers.Set(layer) };
        sender.collisionEvent.Add(() => told++);
        Scenes.Active.Add(new("plate") { new Collider(Shape.Box(20, 1)), sender });
        for (int x = 0; x < 3; x++)
            Scenes.Active.Add(new("box", at: new(2 * x, 1.2f), layer: "grabable") { new Collider(Shape.Box(1, 1)), new Body() });

        Steps(30);
        Assert.Equal(expected, told);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void A_body_has_its_own_drag_again_when_the_time_is_over(bool resetTime, int seconds)
    {
        Loop.Begin();
        var body = new Body { SpinDrag = 0.5f };
        Scenes.Active.Add(new("wet") { new Collider(Shape.Box(1, 1)), body });
        for (int i = 0; i < 2; i++)
            TPhysicsModifier.Apply(body, new(Time: 1, resetTime, MinDrag: 2, MinAngularDrag: 2, DragFactor: 10, AngularDragFactor: 10));
        Steps(50 * seconds - 2);
        Assert.Equal((2, 5), (body.Drag, body.SpinDrag));
        Steps(4);
        Assert.Equal((0, 0.5f), (body.Drag, body.SpinDrag));
    }

    [Fact]
    public void What_slides_off_a_slippery_thing_soon_has_its_own_grip_again()
    {
        Loop.Begin();
        Surface grip = new(0.8f), ice = new(0.02f, FrictionMix: CombineMode.Minimum);
        Scenes.Active.Add(new("ice") { new Collider(Shape.Box(4, 1)), new PhysicsMaterialOverrider { MaterialToSet = ice } });
        var box = new Collider(Shape.Box(1, 1)) { Surface = grip };
        var body = new Body { Velocity = new(4, 0) };
        Scenes.Active.Add(new("box", at: new(0, 1)) { box, body });
        Steps(15);
        Assert.Equal(ice, box.Surface);
        Assert.InRange(body.Velocity.X, 3.7f, 4);

        body.Object.Position = new(0, 5);
        Steps(8);
        Assert.Equal(ice, box.Surface);
        Steps(4);
        Assert.Equal(grip, box.Surface);
    }

    [Fact]
    public void A_hinge_is_made_again_from_its_settings()
    {
        Loop.Begin();
        Body post = Put(new(0, 0)), door = Put(new(2, 0));
        var settings = new HingeJointSettings { anchor = new(-1, 0.5f), connectedBody = post, limits = new(-30, 60), spring = new(5, 1, 10), breakForce = 900 };
        HingeJoint first = HingeJointUtils.GetJoint(door, settings);
        Steps(1);

        HingeJointSettings copy = HingeJointUtils.GetSettings(first);
        Assert.Equal(settings with { autoConfigureConnectedAnchor = false, connectedAnchor = new(1, 0.5f) }, copy);
        Assert.Equal(copy, HingeJointUtils.GetSettings(HingeJointUtils.GetJoint(door, copy)));

        static Body Put(Vector2 at)
        {
            var body = new Body { HasGravity = false };
            Scenes.Active.Add(new("part", at) { new Collider(Shape.Box(1, 1)), body });
            return body;
        }
    }

    [Fact]
    public void An_arc_is_shown_while_it_is_wanted()
    {
        Loop.Begin();
        Physics.Gravity = new(0, -10);
        var arc = new TrajectoryDrawer { _line = new() };
        Scenes.Active.Add(new("thrower") { arc, arc._line });
        Assert.False(arc._line.Enabled);
        arc.Enable(true);
        arc.Set(new(2, 1), new(10, 0));
        Assert.True(arc._line.Enabled);
        Assert.Equal([new(2, 1), new(2.5f, 0.9875f)], arc._line.Points[..2]);
        Assert.Equal(30, arc._line.Points.Length);
    }

    static void Steps(int count)
    {
        for (int i = 0; i < count; i++)
            Loop.Frame(Clock.Step);
    }
}
