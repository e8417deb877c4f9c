using Mirevale.Core.Bodies;
using Mirevale.Unused.Bodies;

namespace Mirevale.Tests.Core.Bodies;

public class BodiesTests
{
    [Theory]
    [InlineData("decoration", true)]
    [InlineData("Default", false)]
    [InlineData(null, false)]
    public void Fast_objects_do_not_pass_through_walls_on_guarded_layers(string? guardedLayer, bool isStopped)
    {
        Loop.Begin();
        Physics.Gravity = default;
        Scenes.Active.Add(new("wall", position: new(5.3f, 0), layer: "decoration") { new Collider(Shape.Box(0.05f, 20)) });   // so thin that the physics engine misses it
        var guard = new DontGoThroughThings { layerMask = guardedLayer == null ? default : Layers.CreateSet(guardedLayer) };
        var ball = new Body { Velocity = new(1 / Clock.Step, 0) };
        Scenes.Active.Add(new("ball") { new Collider(Shape.Circle(0.25f)), ball, guard });

        RunSteps(20);
        Assert.Equal(isStopped, ball.Object.Position.X < 5.3f);
    }

    [Fact]
    public void Objects_can_be_moved_through_walls_on_purpose()
    {
        Loop.Begin();
        Physics.Gravity = default;
        Scenes.Active.Add(new("wall", position: new(5, 0)) { new Collider(Shape.Box(1, 20)) });
        var guard = new DontGoThroughThings { layerMask = LayerSet.All };
        var ball = new Body { Kinematic = true };
        SceneObject ballObject = Scenes.Active.Add(new("ball") { new Collider(Shape.Circle(0.25f)), ball, guard });

        ballObject.Position = new(10, 0);
        RunSteps(1);
        ball.Kinematic = false;
        RunSteps(1);
        Assert.Equal(10, ballObject.Position.X, 0.01f);

        ballObject.Position = new(0, 0);
        guard.ResetDontGoThroughThings();
        RunSteps(1);
        Assert.Equal(0, ballObject.Position.X, 0.01f);
    }

    [Theory]
    [InlineData(ColliderEventType.single, ColliderEventDetectionType.collision, "grabable", 1)]
    [InlineData(ColliderEventType.reusable, ColliderEventDetectionType.collision, "grabable", 3)]
    [InlineData(ColliderEventType.reusable, ColliderEventDetectionType.trigger, "grabable", 0)]
    [InlineData(ColliderEventType.reusable, ColliderEventDetectionType.collision, "ground", 0)]
    public void Collider_events_are_raised_for_the_right_contacts(ColliderEventType type, ColliderEventDetectionType detection, string layer, int expected)
    {
        Loop.Begin();
        int eventCount = 0;
        var sender = new ColliderEventSender { eventType = type, detectionType = detection, collisionMask = Layers.CreateSet(layer) };
        sender.collisionEvent.Add(() => eventCount++);
        Scenes.Active.Add(new("plate") { new Collider(Shape.Box(20, 1)), sender });
        for (int x = 0; x < 3; x++)
            Scenes.Active.Add(new("box", position: new(2 * x, 1.2f), layer: "grabable") { new Collider(Shape.Box(1, 1)), new Body() });

        RunSteps(30);
        Assert.Equal(expected, eventCount);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void Drag_is_restored_when_the_time_has_run_out(bool resetTime, int seconds)
    {
        Loop.Begin();
        var body = new Body { SpinDrag = 0.5f };
        Scenes.Active.Add(new("wet") { new Collider(Shape.Box(1, 1)), body });
        for (int i = 0; i < 2; i++)
            TPhysicsModifier.Apply(body, new(Time: 1, resetTime, MinDrag: 2, MinAngularDrag: 2, DragFactor: 10, AngularDragFactor: 10));
        RunSteps(50 * seconds - 2);
        Assert.Equal((2, 5), (body.Drag, body.SpinDrag));
        RunSteps(4);
        Assert.Equal((0, 0.5f), (body.Drag, body.SpinDrag));
    }

    [Fact]
    public void Friction_is_restored_soon_after_leaving_a_slippery_object()
    {
        Loop.Begin();
        Surface grip = new(0.8f), ice = new(0.02f, FrictionMix: CombineMode.Minimum);
        Scenes.Active.Add(new("ice") { new Collider(Shape.Box(4, 1)), new PhysicsMaterialOverrider { MaterialToSet = ice } });
        var box = new Collider(Shape.Box(1, 1)) { Surface = grip };
        var body = new Body { Velocity = new(4, 0) };
        Scenes.Active.Add(new("box", position: new(0, 1)) { box, body });
        RunSteps(15);
        Assert.Equal(ice, box.Surface);
        Assert.InRange(body.Velocity.X, 3.7f, 4);

        body.Object.Position = new(0, 5);
        RunSteps(8);
        Assert.Equal(ice, box.Surface);
        RunSteps(4);
        Assert.Equal(grip, box.Surface);
    }

    [Fact]
    public void Hinges_can_be_recreated_from_their_settings()
    {
        Loop.Begin();
        Body post = CreateBody(new(0, 0)), door = CreateBody(new(2, 0));
        var settings = new HingeJointSettings { anchor = new(-1, 0.5f), connectedBody = post, limits = new(-30, 60), spring = new(5, 1, 10), breakForce = 900 };
        HingeJoint first = HingeJointUtils.GetJoint(door, settings);
        RunSteps(1);

        HingeJointSettings copy = HingeJointUtils.GetSettings(first);
        Assert.Equal(settings with { autoConfigureConnectedAnchor = false, connectedAnchor = new(1, 0.5f) }, copy);
        Assert.Equal(copy, HingeJointUtils.GetSettings(HingeJointUtils.GetJoint(door, copy)));

        static Body CreateBody(Vector2 position)
        {
            var body = new Body { HasGravity = false };
            Scenes.Active.Add(new("part", position) { new Collider(Shape.Box(1, 1)), body });
            return body;
        }
    }

    [Fact]
    public void Trajectories_are_only_shown_while_enabled()
    {
        Loop.Begin();
        Physics.Gravity = new(0, -10);
        var trajectory = new TrajectoryDrawer { _line = new() };
        Scenes.Active.Add(new("thrower") { trajectory, trajectory._line });
        Assert.False(trajectory._line.Enabled);
        trajectory.Enable(true);
        trajectory.Set(new(2, 1), new(10, 0));
        Assert.True(trajectory._line.Enabled);
        Assert.Equal([new(2, 1), new(2.5f, 0.9875f)], trajectory._line.Points[..2]);
        Assert.Equal(30, trajectory._line.Points.Length);
    }

    static void RunSteps(int count)
    {
        for (int i = 0; i < count; i++)
            Loop.Frame(Clock.Step);
    }
}
