using System.Numerics;
using static Engine.Tests.Physics.PhysicsScene;

namespace Engine.Tests.Physics;

public sealed class BodyTests
{
    [Theory]
    [InlineData(ForceKind.Force, 0.1f)]
    [InlineData(ForceKind.Acceleration, 0.2f)]
    [InlineData(ForceKind.Impulse, 5)]
    [InlineData(ForceKind.VelocityChange, 10)]
    public void Each_kind_of_force_changes_the_speed_as_expected(ForceKind kind, float speed)
    {
        Begin();
        Engine.Physics.Gravity = default;
        Body body = AddBody(Shape.Box(1, 1), mass: 2);
        body.AddForce(new(10, 0), kind);
        Run(0.02);
        Assert.Equal(speed, body.Velocity.X, 1e-4f);
        Assert.Equal(0, body.Spin, 1e-5f);
    }

    [Fact]
    public void Drag_and_speed_limits_apply()
    {
        Begin();
        Engine.Physics.Gravity = default;
        Body slow = AddBody(Shape.Circle(0.5f)), fast = AddBody(Shape.Circle(0.5f), new(0, 5)), capped = AddBody(Shape.Circle(0.5f), new(0, 10));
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
    public void Bodies_never_move_along_frozen_axes_but_can_sleep()
    {
        Begin();
        Body column = AddBody(Shape.Box(1, 1)), shelf = AddBody(Shape.Box(4, 0.2f), new(5, 0)), load = AddBody(Shape.Box(1, 1), new(5, 1), mass: 50);
        column.FreezeX = true;
        column.AddForce(new(100, 0), ForceKind.Impulse);
        shelf.FreezeX = shelf.FreezeY = shelf.FreezeTurn = true;
        Run(0.5);
        Assert.Equal(0, column.GetPosition().X, 1e-3f);
        Assert.InRange(column.GetPosition().Y, -1.3f, -1.1f);
        Run(2);
        Assert.Equal(new(5, 0), shelf.GetPosition());
        Assert.InRange(load.GetPosition().Y, 0.59f, 0.63f);
        Assert.True(shelf.IsAsleep && load.IsAsleep);
        shelf.FreezeY = false;
        Run(0.5);
        Assert.True(load.GetPosition().Y < 0);
    }

    [Fact]
    public void Bodies_can_become_kinematic_and_dynamic_again()
    {
        Begin();
        Body body = AddBody(Shape.Box(1, 1), mass: 3), hanging = AddBody(Shape.Box(0.2f, 0.2f), new(0, -2));
        hanging.Object.Add(new HingeJoint { OtherBody = body, OtherAnchor = default });
        body.Velocity = new(5, 0);
        body.Kinematic = true;
        Run(1);
        Assert.Equal(default, body.GetPosition());
        Assert.Equal(-2, hanging.GetPosition().Y, 0.01f);
        Assert.Equal(default, body.Velocity);
        body.Kinematic = false;
        Assert.Equal(3, body.Mass);
        Run(0.5);
        Assert.Equal(2, Vector2.Distance(body.GetPosition(), hanging.GetPosition()), 0.01f);
        Assert.True(body.GetPosition().Y < -1);
    }

    [Fact]
    public void Moving_platforms_carry_and_push_bodies()
    {
        Begin();
        Body platform = AddBody(Shape.Box(4, 0.4f)), rider = AddBody(Shape.Box(0.5f, 0.5f), new(0, 0.5f)), obstacle = AddBody(Shape.Box(0.4f, 0.4f), new(4, 0));
        platform.Kinematic = true;
        obstacle.HasGravity = false;
        for (int i = 1; i <= 200; i++)
        {
            platform.MoveTo(new(i * 0.04f, 0));
            Run(0.02);
        }
        Assert.Equal(8, platform.GetPosition().X, 1e-3f);
        Assert.Equal(default, platform.Velocity);
        Assert.Equal(8, rider.GetPosition().X, 0.5f);   // the rider slips a little at the start
        Assert.InRange(obstacle.GetPosition().X, 10.1f, 11);
        platform.RotateTo(-170);
        Run(0.02);
        platform.RotateTo(170);
        Run(0.02);
        Assert.Equal(170, platform.SimulatedTransform.Angle, 0.01f);
        obstacle.Velocity = default;
        obstacle.MoveTo(new(0, 9));   // teleports the body, because it isn't kinematic
        Run(0.02);
        Assert.Equal(9, obstacle.GetPosition().Y, 0.01f);
        Assert.Equal(9, obstacle.Object.Position.Y, 0.01f);
    }

    [Fact]
    public void Positions_are_interpolated_in_frames_and_exact_in_steps()
    {
        Begin();
        Engine.Physics.Gravity = default;
        var log = new List<string>();
        Body interpolated = AddBody(Shape.Circle(0.1f)), stepped = AddBody(Shape.Circle(0.1f), new(0, 3));
        stepped.Interpolation = Interpolation.None;
        interpolated.Velocity = stepped.Velocity = new(50, 0);   // 1 m per step
        interpolated.Object.Add(new PositionRecorder(log));
        for (int i = 0; i < 3; i++)
            Loop.Frame(0.015);   // physics steps end at 20 and 40 ms
        Assert.Equal(["frame 0", "step 0", "frame 0.5", "step 1", "frame 1.25"], log);
        Assert.Equal(2, stepped.Object.Position.X, 1e-4f);
    }

    sealed class PositionRecorder(List<string> log) : Component
    {
        protected override void OnFixedStep() => log.Add($"step {Object.Position.X:0.##}");
        protected override void OnFrame() => log.Add($"frame {Object.Position.X:0.##}");
    }

    [Fact]
    public void Setting_a_position_teleports_child_bodies_and_keeps_velocities()
    {
        Begin();
        Engine.Physics.Gravity = default;
        var upper = new Body();
        var lower = new Body();
        var root = new SceneObject("top") { new SceneObject("upper", new(1, 0)) { new Collider(Shape.Circle(0.1f)), upper, new SceneObject("lower", new(1, 0)) { new Collider(Shape.Circle(0.1f)), lower } } };
        Scenes.Active.Add(root);
        upper.Velocity = new(0, 5);
        Run(1);
        Assert.Equal(5, upper.GetPosition().Y, 1e-3f);
        Assert.Equal(new(2, 0), lower.GetPosition());   // bodies don't move with their parent object
        Assert.Equal(0, lower.Object.Position.Y, 1e-4f);
        root.Position = new(100, 0);
        Assert.Equal(102, lower.GetPosition().X, 1e-3f);
        Assert.Equal(new(0, 5), upper.Velocity);
        Assert.True(Engine.Physics.Raycast(new(102, -1), Vector2.UnitY, 5, LayerSet.All, out RayHit hit) && hit.Body == lower);
    }

    [Fact]
    public void Blasts_weaken_with_the_distance_to_the_nearest_point()
    {
        Begin();
        Body near = AddBody(Shape.Box(1, 1), new(1.5f, 0)), far = AddBody(Shape.Box(1, 1), new(3.5f, 0)), beyond = AddBody(Shape.Box(1, 1), new(5.5f, 0)), above = AddBody(Shape.Box(1, 1), new(0, 1.5f));
        foreach (Body body in (Body[])[near, far, beyond, above])
            body.AddExplosionForce(10, default, radius: 4, lift: 0);
        Assert.Equal(7.5f, near.Velocity.X, 0.01f);
        Assert.Equal(2.5f, far.Velocity.X, 0.01f);
        Assert.Equal(default, beyond.Velocity);
        Assert.Equal(7.5f, above.Velocity.Y, 0.01f);
        near.Velocity = default;
        near.AddExplosionForce(10, default, radius: 4, lift: 1);
        Assert.Equal(1, near.Velocity.Y / near.Velocity.X, 0.01f);   // at 45°, because the lift lowers the blast's centre by 1 m
    }

    [Fact]
    public void Mass_never_changes_but_inertia_follows_the_colliders()
    {
        Begin();
        var bare = new Body { Mass = 2 };
        Scenes.Active.Add(new("bare") { bare });
        Body body = AddBody(Shape.Box(1, 1), mass: 6);
        Assert.Equal(1, body.Inertia, 1e-3f);   // m (w² + h²) / 12
        Assert.Equal(0.01f, bare.Inertia, 1e-4f);
        body.Get<Collider>()!.Shape = Shape.Box(2, 1, position: new(1, 0));
        Assert.Equal(2.5f, body.Inertia, 1e-2f);
        Assert.Equal(1, body.Center.X, 1e-3f);
        body.Kinematic = true;
        body.Kinematic = false;
        body.Object.Add(new Collider(Shape.Box(9, 9)) { IsTrigger = true });
        Assert.Equal(2.5f, body.Inertia, 1e-2f);
        body.AddForce(new(6, 0), ForceKind.Impulse);
        Assert.Equal(1, body.Velocity.X, 1e-3f);
        body.Center = default;
        Assert.Equal(8.5f, body.Inertia, 1e-2f);   // the collider is now off-centre
        bare.AddTorque(1, ForceKind.Impulse);
        Assert.Equal(100, bare.Spin, 0.1f);
    }

    [Fact]
    public void Colliders_belong_to_the_nearest_body_above_them()
    {
        Begin();
        Engine.Physics.Gravity = default;
        Body hand = AddBody(Shape.Circle(0.1f)), crate = AddBody(Shape.Box(1, 1), new(5, 0));
        Collider sword = AddCollider(Shape.Box(2, 0.1f, position: new(1, 0)), new(0, 3));
        sword.Object.Angle = 90;
        Assert.Null(sword.Body);
        sword.Object.SetParent(hand.Object);
        Assert.Equal(hand, sword.Body);
        hand.Object.Position = new(0, 10);
        Assert.Equal(new Box(new(-0.05f, 13), new(0.05f, 15)), Round(sword.Bounds));
        hand.Object.Flipped = true;
        hand.Object.Scale = new(1, 2);
        hand.Object.Angle = -90;
        Assert.Equal(new Box(new(-10, 9.95f), new(-6, 10.05f)), Round(sword.Bounds));
        hand.Enabled = false;
        Assert.Null(sword.Body);
        sword.Object.SetParent(crate.Object);
        Assert.Equal(crate, sword.Body);
    }

    static Box Round(Box box) => new(Round(box.Low), Round(box.High));
    static Vector2 Round(Vector2 v) => new(MathF.Round(v.X, 3) + 0f, MathF.Round(v.Y, 3) + 0f);
}
