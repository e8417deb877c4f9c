using System.Numerics;
using static Engine.Tests.Physics.PhysicsScene;

namespace Engine.Tests.Physics;

public sealed class JointTests
{
    /// <summary>Creates a bar whose lower end is hinged to a fixed post, without gravity.</summary>
    static HingeJoint CreateBar(float rotation = 0, float otherRotation = 0, HingeLimits? limits = null, HingeSpring? spring = null, float? referenceAngle = 0)
    {
        Begin();
        Engine.Physics.Gravity = default;
        var post = new Body { Kinematic = true };
        Scenes.Active.Add(new("post", angle: otherRotation) { post });
        var hinge = new HingeJoint { OtherBody = post, Anchor = new(0, -0.5f), OtherAnchor = default, Limits = limits, Spring = spring };
        if (referenceAngle is { } angle)
            hinge.ReferenceAngle = angle;
        Scenes.Active.Add(new("bar", Geometry.Rotate(new(0, 0.5f), rotation), rotation) { new Collider(Shape.Box(0.1f, 1)), new Body(), hinge });
        return hinge;
    }

    [Theory]
    [InlineData(30, 0, null, 0)]        // by default, hinges measure from their initial angle
    [InlineData(30, 0, 0f, 30)]
    [InlineData(30, 100, 0f, -70)]
    [InlineData(30, 0, -90f, 120)]
    [InlineData(350, 0, 0f, -10)]       // full turns don't count
    [InlineData(-170, 170, 0f, 20)]
    public void Hinges_measure_the_angle_between_their_bodies(float rotation, float otherRotation, float? referenceAngle, float angle)
    {
        HingeJoint hinge = CreateBar(rotation, otherRotation, referenceAngle: referenceAngle);
        Assert.Equal(angle, hinge.Angle, 0.01f);
        Run(0.1);
        Assert.Equal(angle, hinge.Angle, 0.01f);
    }

    [Theory]
    [InlineData(170, 0, 145, 145)]       // beyond the upper limit
    [InlineData(-175, 0, 145, 145)]      // 40° beyond the upper limit, but 175° from the lower one
    [InlineData(-100, 0, 145, 0)]
    [InlineData(-20, 300, 400, 340)]     // within the limits after a full turn
    [InlineData(-170, -179, 145, -170)]
    [InlineData(163.5f, -179, 145, -179)]   // the lower limit is closer, past 180°
    [InlineData(10, 20, 20, 20)]
    [InlineData(10, 19, 21, 20)]
    public void Hinges_move_to_the_nearest_limit(float rotation, float min, float max, float angle)
    {
        HingeJoint hinge = CreateBar(rotation, limits: new(min, max));
        Run(1);
        Assert.Equal(angle, hinge.Angle, 2.1f);   // the solver is only accurate to 2°
        hinge.Object.Angle += 720;
        Run(0.1);
        Assert.Equal(angle, hinge.Angle, 2.1f);
    }

    [Theory]
    [InlineData(0, 90, null, 90)]
    [InlineData(170, -170, null, -170)]    // the short way round, past 180°
    [InlineData(10, 725, null, 5)]
    [InlineData(-170, 140, 145f, 140)]     // takes the long way round, because the limits block the short one
    [InlineData(140, -100, 145f, -100)]
    [InlineData(0, 170, 145f, -179)]       // can't reach the target, so it stops at the closest limit
    public void Hinge_springs_turn_to_their_target(float rotation, float target, float? max, float angle)
    {
        HingeJoint hinge = CreateBar(rotation, limits: max is { } upperLimit ? new(-179, upperLimit) : null, spring: new(20, 3, target));
        Run(4);
        Assert.Equal(angle, hinge.Angle, 2f);
    }

    [Fact]
    public void Hinge_springs_are_as_stiff_as_specified()
    {
        HingeJoint hinge = CreateBar(rotation: 90, spring: new(20, 2, 90));
        Engine.Physics.Gravity = new(0, -10);
        Run(3);
        Assert.Equal(90 + 13.9f, hinge.Angle, 0.5f);   // spring and gravity are in balance: 20 N·m × x = 5 N·m × cos(x)
    }

    [Theory]
    [InlineData(1e3f)]
    [InlineData(1e9f)]
    public void Even_the_stiffest_springs_are_stable(float stiffness)
    {
        Begin();
        Joint[] joints =
        [
            new HingeJoint { Anchor = new(0, 0.2f), Spring = new(stiffness, 0.01f, 30) },
            new SpringJoint { Anchor = new(0, 0.2f), Max = 0.1f, Stiffness = stiffness, Damper = 0.1f },
            new SlideJoint { Axis = 90, Drive = new(stiffness, 0.1f), Target = 0.2f },
            new SlideJoint { Axis = 90, Drive = new(stiffness, 0.1f), Target = 0.2f, RotatesFreely = true },
            new AngleDrive { Stiffness = stiffness, Damper = 0.01f, Target = 30 },
        ];
        for (int i = 0; i < joints.Length; i++)
            AddBody(Shape.Capsule(0.05f, 0.4f), new(i * 3, 0), mass: 0.19f).Object.Add(joints[i]);
        Run(5);
        Assert.All(joints[..4], joint => Assert.InRange(joint.Get<Body>()!.Velocity.Length(), 0, 0.2f));
        Assert.Equal([30, 30], new[] { joints[0], joints[4] }.Select(j => MathF.Round(j.Get<Body>()!.SimulatedTransform.Angle)));
        Assert.All(joints[2..4], joint => Assert.Equal(0.2f, joint.Get<Body>()!.GetPosition().Y, 0.01f));
    }

    [Fact]
    public void Hinges_have_motors_and_bounce_off_their_limits()
    {
        HingeJoint hinge = CreateBar();
        hinge.Motor = new(Speed: 90, Torque: 100);
        Run(1);
        Assert.Equal(90, hinge.Speed, 0.1f);
        Assert.Equal(90, hinge.Angle, 2f);
        hinge.Motor = new(Speed: 30, Torque: 100, FreeSpin: true);
        Run(0.5);
        Assert.InRange(hinge.Speed, 80, 90);   // only slowed down by drag
        hinge.Limits = new(-180, hinge.Angle + 45, Bounce: 0.5f);
        hinge.Motor = null;
        Run(1);
        Assert.InRange(hinge.Speed, -45, -35);
        hinge.Motor = new(Speed: 0, Torque: 100);
        Run(0.1);
        Assert.Equal(0, hinge.Speed, 0.1f);
    }

    [Fact]
    public void Joints_break_under_too_much_force()
    {
        Begin();
        var broken = new List<Joint>();
        HingeJoint AddHangingBox(float mass, float x)
        {
            Body body = AddBody(Shape.Box(0.5f, 0.5f), new(x, 0), mass);
            var hinge = new HingeJoint { Anchor = new(0, 1), BreakForce = 25 };
            hinge.Broke += joint => { Assert.False(joint.Exists()); broken.Add(joint); };
            return body.Object.Add(hinge);
        }
        HingeJoint holds = AddHangingBox(2, 0), breaks = AddHangingBox(3, 5);
        Run(1);
        Assert.Equal([breaks], broken);
        Assert.Equal(2 * 9.81f, holds.Force.Y, 0.1f);
        Assert.True(breaks.Get<Body>()!.GetPosition().Y < -1);
    }

    [Fact]
    public void Joints_are_destroyed_with_a_body_and_suspended_while_one_is_inactive()
    {
        Begin();
        Body[] bodies = [.. Enumerable.Range(0, 4).Select(i => AddBody(Shape.Box(0.5f, 0.5f), new(i, 0)))];
        Joint[] joints = [.. bodies.Skip(1).Select((body, i) => body.Object.Add(new WeldJoint { OtherBody = bodies[i] }))];
        bodies[0].Kinematic = true;
        Run(0.5);
        Assert.InRange(bodies[3].GetPosition().Y, -0.1f, 0);
        bodies[1].Object.Active = false;
        Run(0.5);
        Assert.True(joints[1].Exists());
        Assert.InRange(bodies[3].GetPosition().Y, -2, -1);
        bodies[1].Object.Active = true;
        Run(3);
        Assert.Equal(new(3, 0), new Vector2(MathF.Round(bodies[3].GetPosition().X, 1), MathF.Round(bodies[3].GetPosition().Y, 1) + 0f));
        bodies[2].Destroy();
        Assert.Equal([true, false, false], joints.Select(j => j.Exists()));
    }

    [Fact]
    public void Spring_joints_only_pull_outside_their_range()
    {
        Begin();
        Body held = AddBody(Shape.Circle(0.1f), new(0, -1), mass: 2);
        held.Object.Add(new SpringJoint { OtherAnchor = default, Anchor = default, Min = 0.5f, Max = 2, Stiffness = 100, Damper = 10 });
        Run(0.3);
        Assert.Equal(-9.81f * 0.3f, held.Velocity.Y, 0.01f);
        Run(5);
        Assert.Equal(-2 - 2 * 9.81f / 100, held.GetPosition().Y, 0.01f);
        Engine.Physics.Gravity = default;
        held.Object.Position = new(0, -0.2f);
        held.Velocity = default;
        Run(0.5);
        Assert.InRange(held.GetPosition().Y, -2, -0.5f);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 3.1f)]   // half the speed after falling 2 m
    public void Tethers_stop_bodies_at_their_length(float bounce, float speed)
    {
        Begin();
        Body held = AddBody(Shape.Circle(0.1f));
        held.Object.Add(new TetherJoint { OtherAnchor = default, Anchor = default, Length = 2, Bounce = bounce });
        float maxSpeed = 0;
        for (int i = 0; i < 50; i++)
        {
            Run(0.02);
            maxSpeed = MathF.Max(maxSpeed, held.Velocity.Y);
        }
        Assert.Equal(speed, maxSpeed, 0.2f);
        Run(3);
        Assert.Equal(-2, held.GetPosition().Y, 0.01f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Slide_joints_move_along_their_axis(bool turnsFreely)
    {
        Begin();
        Body piston = AddBody(Shape.Box(1, 0.3f), mass: 5);
        var slide = new SlideJoint { OtherAnchor = default, Anchor = default, Axis = 90, RotatesFreely = turnsFreely, Drive = new(750, 100), Target = 3 };
        piston.Object.Add(slide);
        piston.AddForce(new(50, 0), ForceKind.Impulse);
        Run(3);
        Assert.Equal(3 - 5 * 9.81f / 750, piston.GetPosition().Y, 0.01f);
        Assert.Equal(0, piston.GetPosition().X, 0.01f);
        slide.Max = 1;
        Run(2);
        Assert.Equal(1, piston.GetPosition().Y, 0.02f);
        slide.Min = slide.Max = 2;
        Run(2);
        Assert.Equal(2, piston.GetPosition().Y, 0.02f);
        slide.Min = float.NegativeInfinity;
        slide.Drive = new(750, 100, MaxForce: 20);   // too weak to carry the weight
        Run(2);
        Assert.True(piston.GetPosition().Y < 0);
    }

    [Fact]
    public void Angle_drives_turn_bodies_without_holding_them()
    {
        Begin();
        Body body = AddBody(Shape.Box(1, 0.2f), mass: 2);
        var drive = new AngleDrive { Target = -170, Stiffness = 50, Damper = 5 };
        body.Object.Angle = 170;
        body.Object.Add(drive);
        Run(0.1);
        Assert.InRange(body.Spin, 0.1f, 20);   // turns the short way round
        Run(2);
        Assert.Equal(-170, body.SimulatedTransform.Angle, 0.5f);
        Assert.Equal(-9.81f * 2.1f, body.Velocity.Y, 0.1f);
        drive.Stiffness = 0;
        body.Spin = 3;
        Run(0.1);
        Assert.Equal(3, body.Spin, 0.1f);
    }

    [Fact]
    public void Ropes_can_swing_and_reel_in()
    {
        Begin();
        var ceiling = new Vector2(8.5f, 8.5f);
        Body handle = AddBody(Shape.Box(0.3f, 0.1f), mass: 0.5f);
        var rope = new HingeJoint { OtherAnchor = ceiling };
        handle.Object.Add(rope);
        float maxSpeed = 0, maxGap = 0;
        for (int i = 0; i < 500; i++)
        {
            Run(0.02);
            maxSpeed = MathF.Max(maxSpeed, handle.Velocity.Length());
        }
        Assert.Equal(8.3f, maxSpeed, 0.5f);
        for (int i = 0; i < 150; i++)
        {
            rope.Anchor *= 1 - 0.04f / rope.Anchor.Length();
            Run(0.02);
            maxGap = MathF.Max(maxGap, rope.AnchorDistance);
        }
        Assert.InRange(maxGap, 0, 0.05f);
        Assert.Equal(6, Vector2.Distance(handle.GetPosition(), ceiling), 0.1f);
    }

    [Fact]
    public void A_car_crosses_hills()
    {
        Begin();
        IEnumerable<Vector2> hills = Enumerable.Range(-20, 241).Select(x => new Vector2(x, x < 0 ? 0 : MathF.Sin(x * 0.25f) * 1.2f + MathF.Sin(x * 0.7f) * 0.25f));
        AddCollider(Shape.Ground([.. hills, new(220, -9), new(-20, -9)])).Surface = new(Friction: 0.9f);
        Body car = AddBody(Shape.Box(2.6f, 0.6f), new(-8, 1.3f), mass: 20);
        Body[] wheels = [.. new[] { -1f, 1f }.Select(x =>
        {
            Body wheel = AddBody(Shape.Circle(0.4f), new(-8 + x, 0.75f), mass: 2);
            wheel.Get<Collider>()!.Surface = new(Friction: 1.2f);
            wheel.Object.Add(new SlideJoint { OtherBody = car, Anchor = default, OtherAnchor = new(x, -0.55f), Axis = 90, Min = -0.3f, Max = 0.3f, RotatesFreely = true, Drive = new(1200, 60) });
            return wheel;
        })];
        float maxTilt = 0;
        int steps = 0;
        while (car.GetPosition().X < 190 && steps++ < 2000)
        {
            foreach (Body wheel in wheels)
                if (wheel.Spin > -22)
                    wheel.AddTorque(-16);
            Run(0.02);
            maxTilt = MathF.Max(maxTilt, MathF.Abs(car.SimulatedTransform.Angle));
        }
        Assert.InRange(steps, 1, 1999);
        Assert.InRange(maxTilt, 0, 90);
    }
}
