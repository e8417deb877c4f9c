using Mirevale.DevTools.Hazards;
using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.Machines;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.Tests.LevelObjects.Machines;

public class MachineTests
{
    const float High = 100;

    /// <summary>They cost something, and help on.</summary>
    [Fact]
    public async Task Machines_throw_and_hurt_as_they_are_meant_to()
    {
        using Play play = Figures.Yard();
        Task<ReportRow[]> rows = MachineBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 30);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    [Theory]
    [InlineData(10, 2)]
    [InlineData(3, 1.5)]
    public void A_saw_brakes_what_hits_it(float speed, float left)
    {
        using Play play = Figures.Yard();
        Put<CircularSaw>("CircularSaw", new(0, High));
        Body ball = Ball(new(0, High + 1.2f));
        ball.Velocity = new(0, -speed);
        play.Until(() => ball.Velocity.Y > 0, within: 1);
        Assert.Equal(left, ball.Velocity.Length(), 0.05f);
    }

    [Fact]
    public void A_saw_cuts_for_as_long_as_it_is_touched()
    {
        using Play play = Figures.Yard();
        var saw = Put<CircularSaw>("CircularSaw", new(0, High));
        saw.damage = 50;
        SController figure = FigureSandbox.Figure;
        FigureSandbox.StartRagdoll(figure);
        SPhysicsLimb head = figure.physicsController.GetPhysicsLimb("head")!;
        play.Frames(2);
        float cuts = 0;
        head.OnGetDamage += (_, args) => cuts += args is CutDamageArgs ? args.damage : 0;
        (head.rb.FreezeX, head.rb.FreezeY, head.rb.FreezeTurn) = (true, true, true);
        saw.Object.Position = head.t.Position + new Vector2(0, 0.66f + 0.2f);
        play.Wait(0.1);
        cuts = 0;
        play.Wait(1);
        Assert.Equal(50, cuts, 1.1f);
        Assert.False(saw.audioSource.Mute);
        saw.Object.Position = new(0, High);
        play.Wait(0.9);
        Assert.False(saw.audioSource.Mute);
        play.Wait(0.2);
        Assert.True(saw.audioSource.Mute);
    }

    /// <summary>Along its own axis, however it is turned, and weaker further away.</summary>
    [Theory]
    [InlineData(0, 1.5f, 36.4f)]
    [InlineData(0, 4, 21.4f)]
    [InlineData(90, 4, 21.4f)]
    [InlineData(180, 6.5f, 6.4f)]
    [InlineData(0, 7.5f, 0)]
    public void A_fan_blows(float turn, float away, float acceleration)
    {
        using Play play = Figures.Yard();
        SceneObject fan = Put<Fan>("Fan", new(0, High)).Object.Parent!;
        fan.Angle = turn;
        Body ball = Ball(new Vector2(0, High) + fan.Up * away);
        for (int i = 0; i < 10 && ball.Velocity == default; i++)
            play.Frames(1);
        Assert.Equal(acceleration, Vector2.Dot(ball.Velocity, fan.Up) / Clock.Step, 0.5f);

        ball.Velocity = fan.Up * 8;
        play.Frames(2);
        Vector2 fast = ball.Velocity;
        play.Frames(3);
        Assert.Equal(fast, ball.Velocity);
    }

    [Fact]
    public void A_cannon_shoots_until_it_has_no_balls_left()
    {
        using Play play = Figures.Yard();
        var cannon = Put<Cannon>("Cannon", new(0, High));
        (cannon.maxAmmoCount, cannon.target) = (2, Mark(new(-10, High)));
        play.Until(() => cannon.currentAmmoCount == 1, within: 3);
        double first = Clock.Now;
        Body ball = Scenes.FindObject("Cannonball")!.Get<Body>()!;
        Assert.Equal((8, 18), (ball.Mass, ball.Velocity.Length()), (a, b) => a.Item1 == b.Item1 && Math.Abs(a.Item2 - b.Item2) < 0.5);
        Assert.Equal(CannonState.attack, cannon.cannonState);
        play.Until(() => cannon.currentAmmoCount == 0, within: 3);
        Assert.InRange(Clock.Now - first, 2, 2.1);
        play.Frames(1);
        for (int i = 0; i < 10; i++, play.Frames(1))
            Assert.Equal(CannonState.outOffAmmo, cannon.cannonState);
        cannon.target!.Position = new(-20, High);
        play.Frames(1);
        Assert.Equal(CannonState.idle, cannon.cannonState);
    }

    /// <summary>Turned or mirrored, it hits what lies between its limits. It never turns through what it stands on.</summary>
    [Theory]
    [InlineData(0, false, 5, 5, true)]
    [InlineData(0, true, 5, 5, true)]
    [InlineData(90, false, -8, 1, true)]
    [InlineData(90, true, 8, 1, true)]
    [InlineData(0, false, 1, -8, false)]
    [InlineData(0, false, 15, 0.66f, false)]
    public void A_cannon_aims(float turn, bool flipped, float x, float y, bool hits)
    {
        using Play play = Figures.Yard();
        var cannon = Put<Cannon>("Cannon", new(0, High));
        (cannon.Object.LocalAngle, cannon.Object.Flipped) = (turn, flipped);
        cannon.target = Mark(new(x, High + y));
        play.Wait(3);
        Assert.Equal(hits, cannon.isAimed);
        Assert.Equal(hits, cannon.currentAmmoCount < cannon.maxAmmoCount);
        if (hits)
            Assert.True(Vector2.Dot(cannon.cannonRotationAnchor.Right, Geometry.Normalize(cannon.target.Position - cannon.cannonRotationAnchor.Position)) > 0.99f);
    }

    /// <summary>Whatever it meets; mirrored, the other way round.</summary>
    [Theory]
    [InlineData(false, 120)]
    [InlineData(true, -120)]
    public void A_blade_turns_while_it_is_used(bool flipped, float turn)
    {
        using Play play = Figures.Yard();
        var blade = Put<RotatingBlade>("RotatingBlade", new(0, High));
        blade.Object.Flipped = flipped;
        play.Wait(1);
        Assert.Equal(turn, blade.razorsRb[0].Object.Angle, 5f);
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
    public void A_zone_pushes(string zone, float turn, float x, float y, float pushX, float pushY)
    {
        using Play play = Figures.Yard();
        ((Component)Put<ITriggerListener>(zone, new(0, High))).Object.Angle = turn;
        Body ball = Ball(new(x, High + y));
        play.Wait(0.2);
        Assert.True(Vector2.Distance(new(pushX, pushY), Geometry.Normalize(ball.Velocity)) < 0.01f, $"{ball.Velocity}");
        (ball.Object.Position, ball.Velocity) = (new(x, High + y), new Vector2(pushX, pushY) * 12);
        play.Frames(2);
        Vector2 fast = ball.Velocity;
        play.Frames(2);
        Assert.Equal(fast, ball.Velocity);
    }

    [Theory]
    [InlineData("Wheel", false)]
    [InlineData("Wheel", true)]
    [InlineData("RocketCrate", false)]
    [InlineData("RocketCrate", true)]
    public void What_has_a_motor_sets_off(string thing, bool flipped)
    {
        using Play play = Figures.Yard();
        SceneObject mover = Put<Body>(thing, new(-10, 0.6f)).Object;
        mover.Flipped = flipped;
        play.Wait(1);
        Assert.InRange((mover.Position.X + 10) * (flipped ? -1 : 1), 0.2f, 8);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Nobody_holds_on_to_a_crate_of_rockets_that_has_burst(int hands)
    {
        using Play play = Figures.Yard();
        SPController figure = FigureSandbox.Figure.physicsController;
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        FigureSandbox.Figure.physicsControllerSettings.useAutoGrab = false;
        play.Frames(2);
        var crate = Put<RocketCrate>("RocketCrate", figure.GetMiddleGrabPoint());
        (crate.Body!.Kinematic, crate.BurnTime) = (true, 0.3f);
        play.Frames(2);
        foreach (GrabLimb hand in figure.grabLimbs)
            figure.TryGrab(hand, crate.Object, crate.Object.Position);
        Assert.All(figure.grabLimbs, static hand => Assert.Equal(GrabLimbState.grab, hand.state));
        foreach (GrabLimb torn in figure.grabLimbs.Skip(hands))
            torn.connectionHJ!.Destroy();
        play.Until(() => !crate.Object.Active, within: 2);
        Assert.False(figure.isGrabbing);
    }

    /// <summary>Maps are made by players.</summary>
    [Theory]
    [InlineData("CircularSaw")]
    [InlineData("RotatingBlade")]
    [InlineData("Fan")]
    [InlineData("Cannon")]
    [InlineData("ForceArea")]
    [InlineData("Funnel")]
    [InlineData("Wheel")]
    [InlineData("RocketCrate")]
    public void Nothing_breaks_when_a_machine_has_no_size_or_goes_while_it_works(string machine)
    {
        using Play play = Figures.Yard();
        using var log = new EngineLines();
        SceneObject flat = Put<Component>(machine, new(0, High)).Object, gone = Put<Component>(machine, new(20, High)).Object;
        flat.Scale = new(1, 0);
        Body[] balls = [Ball(new(0, High + 0.5f)), Ball(new(20, High + 0.5f))];
        FigureSandbox.StartRagdoll(FigureSandbox.Figure);
        play.Wait(0.5);
        gone.Destroy();
        play.Wait(0.5);
        Assert.All(balls, ball => Assert.True(float.IsFinite(ball.Object.Position.LengthSquared())));
        Assert.Empty(log.Errors);
    }

    static SceneObject Mark(Vector2 at) => Scenes.Active.Add(new SceneObject("mark", at));

    static Body Ball(Vector2 at)
    {
        var body = new Body { HasGravity = false };
        Scenes.Active.Add(new SceneObject("ball", at) { body, new Collider(Shape.Circle(0.2f)) });
        return body;
    }
}
