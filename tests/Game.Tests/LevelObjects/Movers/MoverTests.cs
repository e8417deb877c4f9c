using Mirevale.DevTools.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.Interaction;
using Mirevale.LevelObjects.Movers;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.LevelObjects.Ziplines;

namespace Mirevale.Tests.LevelObjects.Movers;

public class MoverTests
{
    const float Altitude = 100;

    [Fact]
    public async Task Movers_throw_and_carry_figures_as_intended()
    {
        using Play play = Figures.OpenSandbox();
        Task<ReportRow[]> rows = MoverBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 100);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    /// <summary>The platform moves at 4 m/s. Its waypoints are in metres to the right of its start.</summary>
    [Theory]
    [InlineData("0 4 8", "", 0.5, 2)]
    [InlineData("0 4 8", "", 1.5, 6)]
    [InlineData("0 4 8", "", 3, 8)]
    [InlineData("0 4 8", "loops", 3, 4)]
    [InlineData("0 4 8", "loops", 4.5, 2)]
    [InlineData("0 4 8", "loops cyclic", 3, 4)]
    [InlineData("0 4 8", "loops cyclic", 4.5, 2)]
    [InlineData("0 4 8", "cyclic", 3, 8)]
    [InlineData("0 4 8", "waits", 1.9, 4)]
    [InlineData("0 4 8", "waits", 2.5, 6)]
    [InlineData("0 4", "starts late", 0.9, 0)]
    [InlineData("0 4", "starts late", 1.5, 2)]
    [InlineData("0 40", "eased", 2.5, 4)]
    [InlineData("0 4", "off", 1, 0)]
    [InlineData("", "loops", 1, 0)]
    [InlineData("0", "loops", 1, 0)]
    [InlineData("0 0", "loops", 1, 0)]
    [InlineData("0 0 4", "loops", 0.5, 2)]
    public void A_platform_follows_its_waypoints(string waypoints, string options, double after, float expected)
    {
        using Play play = Figures.OpenSandbox();
        var platform = Spawn<MovingPlatform>("MovingPlatform", new(0, Altitude));
        platform.localWaypoints = [.. waypoints.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static x => new Vector2(int.Parse(x), 0))];
        (platform.speed, platform.loop, platform.cyclic, platform.moveEnabled) = (4, options.Contains("loops"), options.Contains("cyclic"), options != "off");
        (platform.waitTime, platform.beforeStartDelay, platform.easeAmount) = (options == "waits" ? 1 : 0, options == "starts late" ? 1 : 0, options == "eased" ? 1 : 0);
        play.Wait(after);
        Assert.Equal(expected, platform.Object.Position.X, 0.45f);
        Assert.Equal(Altitude, platform.Object.Position.Y);
    }

    /// <summary>The lift's seat is in the way.</summary>
    [Fact]
    public void Players_who_grab_the_bar_of_a_lift_from_above_end_up_hanging_from_it()
    {
        using Play play = Figures.OpenSandbox();
        Scenes.Active.Add(new SceneObject("ropeway", new(0, Altitude)) { new Ropeway { LiftCount = 1 } });
        SController player = Figures.AddPlayer(0, Altitude + 5);
        SceneObject bar = Scenes.First<GrabEventSender>()!.Object;
        ZiplineTests.MoveHandTo(player, bar.Position + new Vector2(-0.6f, 0));
        play.Wait(2);
        Assert.True(player.physicsController.Holds(bar));
        Assert.True(player.GetCurrentRootT().Position.Y < bar.Position.Y);
    }

    /// <summary>Only figures trigger the spring. They keep their speed along its plate, even if it is tilted.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 8)]
    [InlineData(0, -8)]
    [InlineData(-30, 0)]
    public void A_spring_throws_each_figure_once(float angle, float speed)
    {
        using Play play = Figures.OpenSandbox();
        var spring = Spawn<JumpSpring>("JumpSpring", new(0, Altitude));
        spring.Object.Angle = angle;
        Vector2 above = spring.Object.Position + spring.Object.Up * 2;
        SceneObject crate = Assets.Get<Template>("DevTools/Figure/Crate")!.Create();
        crate.Position = above;
        play.Wait(0.6);
        Assert.Equal(spring.springStartY, GetPlateHeight(), 0.01f);
        crate.Destroy();

        SController figure = Figures.AddPlayer(above.X - speed * 0.1f, above.Y + 0.5f);
        figure.physicsController.AddVelocityToAllLimbs(new(speed, -5));
        int throwCount = 0;
        bool isUp = false;
        for (int i = 0; i < 60; i++)
        {
            play.Frames(1);
            throwCount += !isUp && GetPlateHeight() > 2 ? 1 : 0;
            isUp = GetPlateHeight() > 2;
        }
        Vector2 throwVelocity = figure.physicsController.GetMeanVelocity();
        Assert.Equal(1, throwCount);
        Assert.InRange(Vector2.Dot(figure.GetCurrentRootT().Position - spring.Object.Position, spring.Object.Up), 7, 14);
        Assert.Equal(speed + spring.Object.Up.X * 14, throwVelocity.X, 2.5f);

        float GetPlateHeight() => spring.Object.ToLocal(spring.topRb.Object.Position).Y;
    }

    /// <summary>This can happen between two springs that go off in quick succession.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(1)]
    public void A_spring_does_not_crush_figures_under_its_plate(float x)
    {
        using Play play = Figures.OpenSandbox();
        var spring = Spawn<JumpSpring>("JumpSpring", new(0, Altitude));
        SController figure = Figures.AddPlayer(0, Altitude + 3);
        play.Until(() => spring.topRb.Object.Position.Y > Altitude + 3.5f);
        StageLevel.DropPlayer(new(x, Altitude + 2));
        play.Wait(0.5);
        Assert.InRange(figure.healthPercent, 0.9f, 1);
    }

    [Fact]
    public void A_spring_throws_figures_that_land_while_it_is_moving_back()
    {
        using Play play = Figures.OpenSandbox();
        var spring = Spawn<JumpSpring>("JumpSpring", new(0, Altitude));
        SController figure = Figures.AddPlayer(0, Altitude + 3);
        play.Until(() => !spring.Plate.Enabled);
        Vector2 hip = figure.physicsController.physicsLimbs[0].t.Position;
        figure.physicsController.LimbsRbAction(limb => limb.Object.RotateAround(hip, 90));
        StageLevel.DropPlayer(new(0, Altitude + 1.1f));
        play.Until(() => figure.GetCurrentRootT().Position.Y > Altitude + 7, within: 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_catapult_throws_figures_over_its_hinge_and_returns(bool flipped)
    {
        using Play play = Figures.OpenSandbox();
        var catapult = Spawn<Ressort>("Catapult", new(0, Altitude));
        catapult.Object.Flipped = flipped;
        int side = flipped ? -1 : 1;
        SController figure = Figures.AddPlayer(-2 * side, Altitude + 2);
        play.Until(() => catapult.activated, within: 1);
        double touchTime = Clock.Now;
        play.Wait(0.7);
        Assert.Equal(0, catapult.platformJoint.Angle, 1f);
        play.Wait(0.6);
        Assert.Equal(-60 * side, catapult.platformJoint.Angle, 2f);
        Assert.InRange(figure.physicsController.GetMeanVelocity().X * side, 8, 20);
        play.Until(() => !catapult.activated, within: 3);
        Assert.Equal(3.25, Clock.Now - touchTime, 0.1);
        Assert.Equal(0, catapult.platformJoint.Angle, 1f);
    }

    [Fact]
    public void A_piston_obeys_unless_it_is_about_to_return_by_itself()
    {
        using Play play = Figures.OpenSandbox();
        var piston = Spawn<Piston>("Piston", new(0, Altitude));
        play.Frames(2);
        float restHeight = piston.pistonHead.Object.Position.Y;
        piston.StartUse();
        Assert.Equal((true, 3f), (piston.IsUsed, GetExtension(after: 1)));
        piston.StopUse();
        Assert.Equal((false, 3f), (piston.IsUsed, GetExtension(after: 1.8)));
        Assert.Equal(0, GetExtension(after: 1));

        (piston.autoReturnAfterExtension, piston.activateOnCollision) = (false, false);
        piston.OnPistonHeadCollision();
        Assert.Equal(0, GetExtension(after: 1));
        piston.Extend();
        piston.ExtendPiston(false);
        piston.Extend();
        Assert.Equal(0, GetExtension(after: 0.6));
        piston.Extend();
        Assert.Equal(3, GetExtension(after: 5));

        float GetExtension(double after)
        {
            play.Wait(after);
            return MathF.Round(piston.pistonHead.Object.Position.Y - restHeight);
        }
    }
}
