using System.Numerics;
using static Engine.Tests.Physics.Stage;

namespace Engine.Tests.Physics;

public sealed class BodyTests
{
    [Theory]
    [InlineData(ForceKind.Force, 0.1f)]
    [InlineData(ForceKind.Acceleration, 0.2f)]
    [InlineData(ForceKind.Impulse, 5)]
    [InlineData(ForceKind.VelocityChange, 10)]
    public void A_push_of_10_moves_2_kg(ForceKind kind, float speed)
    {
        Begin();
        Engine.Physics.Gravity = default;
        Body body = Put(Shape.Box(1, 1), mass: 2);
        body.AddForce(new(10, 0), kind);
        Run(0.02);
        Assert.Equal(speed, body.Velocity.X, 1e-4f);
        Assert.Equal(0, body.Spin, 1e-5f);
    }

    [Fact]
    public void Drag_and_limits_hold()
    {
        Begin();
        Engine.Physics.Gravity = default;
        Body slow = Put(Shape.Circle(0.5f)), fast = Put(Shape.Circle(0.5f), new(0, 5)), capped = Put(Shape.Circle(0.5f), new(0, 10));
        slow.Drag = 1;
        slow.Velocity = new(10, 0);
        fast.Velocity = new(1000, 0);
        fast.MaxSpin = 1000;
        fast.Spin = 1000;
        capped.MaxSpeed = 3;
        capped.Velocity = new(10, 0);
        capped.Spin = 100;
        Run(1);
        Assert.Equal(10 / MathF.E, slow.Velocity.X, 0.03f);
        Assert.Equal(200, fast.Velocity.X, 0.01f);
        Assert.InRange(fast.Spin, 140, 157);
        Assert.Equal(3, capped.Velocity.X, 1e-3f);
        Assert.InRange(capped.Spin, 45, 50);
    }

    [Fact]
    public void A_frozen_axis_gives_way_to_nothing_and_the_body_sleeps()
    {
        Begin();
        Body column = Put(Shape.Box(1, 1)), shelf = Put(Shape.Box(4, 0.2f), new(5, 0)), load = Put(Shape.Box(1, 1), new(5, 1), mass: 50);
        column.FreezeX = true;
        column.AddForce(new(100, 0), ForceKind.Impulse);
        shelf.FreezeX = shelf.FreezeY = shelf.FreezeTurn = true;
        Run(0.5);
        Assert.Equal(0, column.Place().X, 1e-3f);
        Assert.InRange(column.Place().Y, -1.3f, -1.1f);
        Run(2);
        Assert.Equal(new(5, 0), shelf.Place());
        Assert.InRange(load.Place().Y, 0.59f, 0.63f);
        Assert.True(shelf.IsAsleep && load.IsAsleep);
        shelf.FreezeY = false;
        Run(0.5);
        Assert.True(load.Place().Y < 0);
    }

    [Fact]
    public void A_body_can_become_kinematic_and_back()
    {
        Begin();
        Body body = Put(Shape.Box(1, 1), mass: 3), hanging = Put(Shape.Box(0.2f, 0.2f), new(0, -2));
        hanging.Object.Add(new HingeJoint { OtherBody = body, OtherAnchor = default });
        body.Velocity = new(5, 0);
        body.Kinematic = true;
        Run(1);
        Assert.Equal(default, body.Place());
        Assert.Equal(-2, hanging.Place().Y, 0.01f);
        Assert.Equal(default, body.Velocity);
        body.Kinematic = false;
        Assert.Equal(3, body.Mass);
        Run(0.5);
        Assert.Equal(2, Vector2.Distance(body.Place(), hanging.Place()), 0.01f);
        Assert.True(body.Place().Y < -1);
    }

    [Fact]
    public void A_moving_platform_carries_and_pushes()
    {
        Begin();
        Body platform = Put(Shape.Box(4, 0.4f)), rider = Put(Shape.Box(0.5f, 0.5f), new(0, 0.5f)), obstacle = Put(Shape.Box(0.4f, 0.4f), new(4, 0));
        platform.Kinematic = true;
        obstacle.HasGravity = false;
        for (int i = 1; i <= 200; i++)
        {
            platform.MoveTo(new(i * 0.04f, 0));
            Run(0.02);
        }
        Assert.Equal(8, platform.Place().X, 1e-3f);
        Assert.Equal(default, platform.Velocity);
        Assert.Equal(8, rider.Place().X, 0.5f);   // it slips a little at the start
        Assert.InRange(obstacle.Place().X, 10.1f, 11);
        platform.TurnTo(-170);
        Run(0.02);
        platform.TurnTo(170);
        Run(0.02);
        Assert.Equal(170, platform.SimulatedTransform.Angle, 0.01f);
        obstacle.Velocity = default;
        obstacle.MoveTo(new(0, 9));   // no kinematic body: it is put there
        Run(0.02);
        Assert.Equal(9, obstacle.Place().Y, 0.01f);
        Assert.Equal(9, obstacle.Object.Position.Y, 0.01f);
    }

    [Fact]
    public void An_object_stands_where_it_is_drawn_or_simulated()
    {
        Begin();
        Engine.Physics.Gravity = default;
        var log = new List<string>();
        Body smooth = Put(Shape.Circle(0.1f)), rough = Put(Shape.Circle(0.1f), new(0, 3));
        rough.Smoothing = Interpolation.None;
        smooth.Velocity = rough.Velocity = new(50, 0);   // a metre a step
        smooth.Object.Add(new Watcher(log));
        for (int i = 0; i < 3; i++)
            Loop.Frame(0.015);   // steps end at 20 and 40 ms
        Assert.Equal(["frame 0", "step 0", "frame 0.5", "step 1", "frame 1.25"], log);
        Assert.Equal(2, rough.Object.Position.X, 1e-4f);
    }

    sealed class Watcher(List<string> log) : Component
    {
        protected override void OnFixedStep() => log.Add($"step {Object.Position.X:0.##}");
        protected override void OnFrame() => log.Add($"frame {Object.Position.X:0.##}");
    }

    [Fact]
    public void Setting_a_place_teleports_what_hangs_below_and_keeps_the_velocity()
    {
        Begin();
        Engine.Physics.Gravity = default;
        var upper = new Body();
        var lower = new Body();
        var top = new SceneObject("top") { new SceneObject("upper", new(1, 0)) { new Collider(Shape.Circle(0.1f)), upper, new SceneObject("lower", new(1, 0)) { new Collider(Shape.Circle(0.1f)), lower } } };
        Scenes.Active.Add(top);
        upper.Velocity = new(0, 5);
        Run(1);
        Assert.Equal(5, upper.Place().Y, 1e-3f);
        Assert.Equal(new(2, 0), lower.Place());   // its object hangs below the other's, yet it isn't dragged
        Assert.Equal(0, lower.Object.Position.Y, 1e-4f);
        top.Position = new(100, 0);
        Assert.Equal(102, lower.Place().X, 1e-3f);
        Assert.Equal(new(0, 5), upper.Velocity);
        Assert.True(Engine.Physics.Raycast(new(102, -1), Vector2.UnitY, 5, LayerSet.All, out RayHit hit) && hit.Body == lower);
    }

    [Fact]
    public void A_blast_falls_off_to_the_nearest_point()
    {
        Begin();
        Body near = Put(Shape.Box(1, 1), new(1.5f, 0)), far = Put(Shape.Box(1, 1), new(3.5f, 0)), beyond = Put(Shape.Box(1, 1), new(5.5f, 0)), above = Put(Shape.Box(1, 1), new(0, 1.5f));
        foreach (Body body in (Body[])[near, far, beyond, above])
            body.Blast(10, default, radius: 4, lift: 0);
        Assert.Equal(7.5f, near.Velocity.X, 0.01f);
        Assert.Equal(2.5f, far.Velocity.X, 0.01f);
        Assert.Equal(default, beyond.Velocity);
        Assert.Equal(7.5f, above.Velocity.Y, 0.01f);
        near.Velocity = default;
        near.Blast(10, default, radius: 4, lift: 1);
        Assert.Equal(1, near.Velocity.Y / near.Velocity.X, 0.01f);   // a metre away, and as much above the lowered centre
    }

    [Fact]
    public void A_body_weighs_what_it_is_told_whatever_happens_to_it()
    {
        Begin();
        var bare = new Body { Mass = 2 };
        Scenes.Active.Add(new("bare") { bare });
        Body body = Put(Shape.Box(1, 1), mass: 6);
        Assert.Equal(1, body.Inertia, 1e-3f);   // m (w² + h²) / 12
        Assert.Equal(0.01f, bare.Inertia, 1e-4f);
        body.Get<Collider>()!.Shape = Shape.Box(2, 1, at: new(1, 0));
        Assert.Equal(2.5f, body.Inertia, 1e-2f);
        Assert.Equal(1, body.Center.X, 1e-3f);
        body.Kinematic = true;
        body.Kinematic = false;
        body.Object.Add(new Collider(Shape.Box(9, 9)) { IsTrigger = true });
        Assert.Equal(2.5f, body.Inertia, 1e-2f);
        body.AddForce(new(6, 0), ForceKind.Impulse);
        Assert.Equal(1, body.Velocity.X, 1e-3f);
        body.Center = default;
        Assert.Equal(8.5f, body.Inertia, 1e-2f);   // farther from the middle
        bare.AddTorque(1, ForceKind.Impulse);
        Assert.Equal(100, bare.Spin, 0.1f);
    }

    [Fact]
    public void A_collider_belongs_to_the_nearest_body_above()
    {
        Begin();
        Engine.Physics.Gravity = default;
        Body hand = Put(Shape.Circle(0.1f)), crate = Put(Shape.Box(1, 1), new(5, 0));
        Collider sword = Fixed(Shape.Box(2, 0.1f, at: new(1, 0)), new(0, 3));
        sword.Object.Angle = 90;
        Assert.Null(sword.Body);
        sword.Object.SetParent(hand.Object);
        Assert.Equal(hand, sword.Body);
        hand.Object.Position = new(0, 10);
        Assert.Equal(new Box(new(-0.05f, 13), new(0.05f, 15)), Rounded(sword.Bounds));
        hand.Object.Flipped = true;
        hand.Object.Scale = new(1, 2);
        hand.Object.Angle = -90;
        Assert.Equal(new Box(new(-10, 9.95f), new(-6, 10.05f)), Rounded(sword.Bounds));
        hand.Enabled = false;
        Assert.Null(sword.Body);
        sword.Object.SetParent(crate.Object);
        Assert.Equal(crate, sword.Body);
    }

    static Box Rounded(Box box) => new(Rounded(box.Low), Rounded(box.High));
    static Vector2 Rounded(Vector2 v) => new(MathF.Round(v.X, 3) + 0f, MathF.Round(v.Y, 3) + 0f);
}
