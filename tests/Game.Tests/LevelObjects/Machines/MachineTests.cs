using Mirevale.DevTools.Hazards;
using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.Machines;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Machines;

public class MachineTests
{
    const float Altitude = 100;

    [Fact]
    public async Task Machines_have_the_intended_force_and_damage()
    {
        using Play play = Figures.OpenSandbox();
        Task<ReportRow[]> rows = MachineBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 30);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    [Theory]
    [InlineData(10, 2)]
    [InlineData(3, 1.5)]
    public void A_saw_slows_down_objects_that_hit_it(float speed, float expectedSpeed)
    {
        using Play play = Figures.OpenSandbox();
        Spawn<CircularSaw>("CircularSaw", new(0, Altitude));
        Body ball = CreateBall(new(0, Altitude + 1.2f));
        ball.Velocity = new(0, -speed);
        play.Until(() => ball.Velocity.Y > 0, within: 1);
        Assert.Equal(expectedSpeed, ball.Velocity.Length(), 0.05f);
    }

    [Fact]
    public void A_saw_cuts_as_long_as_something_touches_it()
    {
        using Play play = Figures.OpenSandbox();
        var saw = Spawn<CircularSaw>("CircularSaw", new(0, Altitude));
        saw.damage = 50;
        SController figure = FigureSandbox.Figure;
        FigureSandbox.StartRagdoll(figure);
        SPhysicsLimb head = figure.physicsController.GetPhysicsLimb("head")!;
        play.Frames(2);
        float cutDamage = 0;
        head.OnGetDamage += (_, args) => cutDamage += args is CutDamageArgs ? args.damage : 0;
        (head.rb.FreezeX, head.rb.FreezeY, head.rb.FreezeTurn) = (true, true, true);
        saw.Object.Position = head.t.Position + new Vector2(0, 0.66f + 0.2f);
        play.Wait(0.1);
        cutDamage = 0;
        play.Wait(1);
        Assert.Equal(50, cutDamage, 1.1f);
        Assert.False(saw.audioSource.Mute);
        saw.Object.Position = new(0, Altitude);
        play.Wait(0.9);
        Assert.False(saw.audioSource.Mute);
        play.Wait(0.2);
        Assert.True(saw.audioSource.Mute);
    }

    [Theory]
    [InlineData(0, 1.5f, 36.4f)]
    [InlineData(0, 4, 21.4f)]
    [InlineData(90, 4, 21.4f)]
    [InlineData(180, 6.5f, 6.4f)]
    [InlineData(0, 7.5f, 0)]
    public void A_fan_blows_along_its_axis_and_more_weakly_farther_away(float rotation, float distance, float acceleration)
    {
        using Play play = Figures.OpenSandbox();
        SceneObject fan = Spawn<Fan>("Fan", new(0, Altitude)).Object.Parent!;
        fan.Angle = rotation;
        Body ball = CreateBall(new Vector2(0, Altitude) + fan.Up * distance);
        for (int i = 0; i < 10 && ball.Velocity == default; i++)
            play.Frames(1);
        Assert.Equal(acceleration, Vector2.Dot(ball.Velocity, fan.Up) / Clock.Step, 0.5f);

        ball.Velocity = fan.Up * 8;
        play.Frames(2);
        Vector2 maxVelocity = ball.Velocity;
        play.Frames(3);
        Assert.Equal(maxVelocity, ball.Velocity);
    }

    [Fact]
    public void A_cannon_shoots_until_it_runs_out_of_ammunition()
    {
        using Play play = Figures.OpenSandbox();
        var cannon = Spawn<Cannon>("Cannon", new(0, Altitude));
        (cannon.maxAmmoCount, cannon.target) = (2, CreateTarget(new(-10, Altitude)));
        play.Until(() => cannon.currentAmmoCount == 1, within: 3);
        double firstShotTime = Clock.Now;
        Body ball = Scenes.FindObject("Cannonball")!.Get<Body>()!;
        Assert.Equal((8, 18), (ball.Mass, ball.Velocity.Length()), (a, b) => a.Item1 == b.Item1 && Math.Abs(a.Item2 - b.Item2) < 0.5);
        Assert.Equal(CannonState.attack, cannon.cannonState);
        play.Until(() => cannon.currentAmmoCount == 0, within: 3);
        Assert.InRange(Clock.Now - firstShotTime, 2, 2.1);
        play.Frames(1);
        for (int i = 0; i < 10; i++, play.Frames(1))
            Assert.Equal(CannonState.outOfAmmo, cannon.cannonState);
        cannon.target!.Position = new(-20, Altitude);
        play.Frames(1);
        Assert.Equal(CannonState.idle, cannon.cannonState);
    }

    /// <summary>The limits follow the cannon's rotation and mirroring, and the barrel never turns through the base.</summary>
    [Theory]
    [InlineData(0, false, 5, 5, true)]
    [InlineData(0, true, 5, 5, true)]
    [InlineData(90, false, -8, 1, true)]
    [InlineData(90, true, 8, 1, true)]
    [InlineData(0, false, 1, -8, false)]
    [InlineData(0, false, 15, 0.66f, false)]
    public void A_cannon_only_hits_targets_within_its_limits(float rotation, bool flipped, float x, float y, bool shouldHit)
    {
        using Play play = Figures.OpenSandbox();
        var cannon = Spawn<Cannon>("Cannon", new(0, Altitude));
        (cannon.Object.LocalAngle, cannon.Object.Flipped) = (rotation, flipped);
        cannon.target = CreateTarget(new(x, Altitude + y));
        play.Wait(3);
        Assert.Equal(shouldHit, cannon.isAimed);
        Assert.Equal(shouldHit, cannon.currentAmmoCount < cannon.maxAmmoCount);
        if (shouldHit)
            Assert.True(Vector2.Dot(cannon.cannonRotationAnchor.Right, Geometry.Normalize(cannon.target.Position - cannon.cannonRotationAnchor.Position)) > 0.99f);
    }

    /// <summary>A mirrored blade turns the other way.</summary>
    [Theory]
    [InlineData(false, 120)]
    [InlineData(true, -120)]
    public void A_blade_turns_while_it_is_switched_on(bool flipped, float rotation)
    {
        using Play play = Figures.OpenSandbox();
        var blade = Spawn<RotatingBlade>("RotatingBlade", new(0, Altitude));
        blade.Object.Flipped = flipped;
        play.Wait(1);
        Assert.Equal(rotation, blade.razorsRb[0].Object.Angle, 5f);
        blade.StopUse();
        play.Wait(0.1);
        float angle = blade.razorsRb[0].Object.Angle;
        play.Wait(0.5);
        Assert.Equal(angle, blade.razorsRb[0].Object.Angle);
    }

    [Theory]
    [InlineData("ForceArea", 0, 1, 0, 1, 0)]
    [InlineData("ForceArea", 90, 1, 0, 0, 1)]
    [InlineData("Funnel", 0, 1, 1, -1, 0)]
    [InlineData("Funnel", 0, 0, 1, 0, 0)]
    [InlineData("Funnel", 90, 1, 1, 0, -1)]
    public void A_zone_pushes_objects_up_to_a_maximum_speed(string zone, float rotation, float x, float y, float pushX, float pushY)
    {
        using Play play = Figures.OpenSandbox();
        ((Component)Spawn<ITriggerListener>(zone, new(0, Altitude))).Object.Angle = rotation;
        Body ball = CreateBall(new(x, Altitude + y));
        play.Wait(0.2);
        Assert.True(Vector2.Distance(new(pushX, pushY), Geometry.Normalize(ball.Velocity)) < 0.01f, $"{ball.Velocity}");
        (ball.Object.Position, ball.Velocity) = (new(x, Altitude + y), new Vector2(pushX, pushY) * 12);
        play.Frames(2);
        Vector2 maxVelocity = ball.Velocity;
        play.Frames(2);
        Assert.Equal(maxVelocity, ball.Velocity);
    }

    [Theory]
    [InlineData("Wheel", false)]
    [InlineData("Wheel", true)]
    [InlineData("RocketCrate", false)]
    [InlineData("RocketCrate", true)]
    public void Objects_with_a_motor_start_moving(string template, bool flipped)
    {
        using Play play = Figures.OpenSandbox();
        SceneObject movingObject = Spawn<Body>(template, new(-10, 0.6f)).Object;
        movingObject.Flipped = flipped;
        play.Wait(1);
        Assert.InRange((movingObject.Position.X + 10) * (flipped ? -1 : 1), 0.2f, 8);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Figures_let_go_of_a_rocket_crate_when_it_explodes(int handCount)
    {
        using Play play = Figures.OpenSandbox();
        SPController figure = FigureSandbox.Figure.physicsController;
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        FigureSandbox.Figure.physicsControllerSettings.useAutoGrab = false;
        play.Frames(2);
        var crate = Spawn<RocketCrate>("RocketCrate", figure.GetMiddleGrabPoint());
        (crate.Body!.Kinematic, crate.BurnTime) = (true, 0.3f);
        play.Frames(2);
        foreach (GrabLimb hand in figure.grabLimbs)
            figure.TryGrab(hand, crate.Object, crate.Object.Position);
        Assert.All(figure.grabLimbs, static hand => Assert.Equal(GrabLimbState.grab, hand.state));
        foreach (GrabLimb hand in figure.grabLimbs.Skip(handCount))
            hand.connectionHJ!.Destroy();
        play.Until(() => !crate.Object.Active, within: 2);
        Assert.False(figure.isGrabbing);
    }

    /// <summary>Players can build anything in their own maps.</summary>
    [Theory]
    [InlineData("CircularSaw")]
    [InlineData("RotatingBlade")]
    [InlineData("Fan")]
    [InlineData("Cannon")]
    [InlineData("ForceArea")]
    [InlineData("Funnel")]
    [InlineData("Wheel")]
    [InlineData("RocketCrate")]
    public void Machines_can_have_no_size_or_disappear_while_working(string machine)
    {
        using Play play = Figures.OpenSandbox();
        using var log = new EngineLogRecorder();
        SceneObject flattened = Spawn<Component>(machine, new(0, Altitude)).Object, destroyed = Spawn<Component>(machine, new(20, Altitude)).Object;
        flattened.Scale = new(1, 0);
        Body[] balls = [CreateBall(new(0, Altitude + 0.5f)), CreateBall(new(20, Altitude + 0.5f))];
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        play.Wait(0.5);
        destroyed.Destroy();
        play.Wait(0.5);
        Assert.All(balls, ball => Assert.True(float.IsFinite(ball.Object.Position.LengthSquared())));
        Assert.Empty(log.Errors);
    }

    static SceneObject CreateTarget(Vector2 at) => Scenes.Active.Add(new SceneObject("mark", at));

    static Body CreateBall(Vector2 at)
    {
        var body = new Body { HasGravity = false };
        Scenes.Active.Add(new SceneObject("ball", at) { body, new Collider(Shape.Circle(0.2f)) });
        return body;
    }
}
