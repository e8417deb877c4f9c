using Mirevale.DevTools.Ropes;
using Mirevale.DevTools.Sandbox;
using Mirevale.LevelObjects.Interaction;
using Mirevale.LevelObjects.Movers;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.LevelObjects.Ziplines;

namespace Mirevale.Tests.LevelObjects.Movers;

public class MoverTests
{
    const float High = 100;

    [Fact]
    public async Task They_throw_and_carry_as_they_are_meant_to()
    {
        using Play play = Figures.Yard();
        Task<ReportRow[]> rows = MoverBenchmark.Measure();
        play.Until(() => rows.IsCompleted, within: 100);
        Assert.All(await rows, row => Assert.True(row.IsInRange, $"{row}"));
    }

    /// <summary>With 4 metres a second, its waypoints to the right of where it starts.</summary>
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
    public void A_platform_travels(string waypoints, string ways, double after, float expected)
    {
        using Play play = Figures.Yard();
        var platform = Put<MovingPlatform>("MovingPlatform", new(0, High));
        platform.localWaypoints = [.. waypoints.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static x => new Vector2(int.Parse(x), 0))];
        (platform.speed, platform.loop, platform.cyclic, platform.moveEnabled) = (4, ways.Contains("loops"), ways.Contains("cyclic"), ways != "off");
        (platform.waitTime, platform.beforeStartDelay, platform.easeAmount) = (ways == "waits" ? 1 : 0, ways == "starts late" ? 1 : 0, ways == "eased" ? 1 : 0);
        play.Wait(after);
        Assert.Equal(expected, platform.Object.Position.X, 0.45f);
        Assert.Equal(High, platform.Object.Position.Y);
    }

    /// <summary>The seat of the lift is in his way.</summary>
    [Fact]
    public void Whoever_catches_the_bar_of_a_ropeway_from_above_swings_down_and_hangs_on_it()
    {
        using Play play = Figures.Yard();
        Scenes.Active.Add(new SceneObject("ropeway", new(0, High)) { new Ropeway { Lifts = 1 } });
        SController player = Figures.AddPlayer(0, High + 5);
        SceneObject bar = Scenes.First<GrabEventSender>()!.Object;
        ZiplineTests.BringHand(player, bar.Position + new Vector2(-0.6f, 0));
        play.Wait(2);
        Assert.True(player.physicsController.Holds(bar));
        Assert.True(player.GetCurrentRootT().Position.Y < bar.Position.Y);
    }

    /// <summary>For figures alone, and only once until it lies still again. Upright or aslant, whoever comes flying goes on the same way.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 8)]
    [InlineData(0, -8)]
    [InlineData(-30, 0)]
    public void A_spring_throws(float turn, float speed)
    {
        using Play play = Figures.Yard();
        var spring = Put<JumpSpring>("JumpSpring", new(0, High));
        spring.Object.Angle = turn;
        Vector2 above = spring.Object.Position + spring.Object.Up * 2;
        SceneObject crate = Assets.Get<Template>("DevTools/Figure/Crate")!.Create();
        crate.Position = above;
        play.Wait(0.6);
        Assert.Equal(spring.springStartY, Height(), 0.01f);
        crate.Destroy();

        SController figure = Figures.AddPlayer(above.X - speed * 0.1f, above.Y + 0.5f);
        figure.physicsController.AddVelocityToAllLimbs(new(speed, -5));
        int leaps = 0;
        bool isUp = false;
        for (int i = 0; i < 60; i++)
        {
            play.Frames(1);
            leaps += !isUp && Height() > 2 ? 1 : 0;
            isUp = Height() > 2;
        }
        Vector2 thrown = figure.physicsController.GetMeanVelocity();
        Assert.Equal(1, leaps);
        Assert.InRange(Vector2.Dot(figure.GetCurrentRootT().Position - spring.Object.Position, spring.Object.Up), 7, 14);
        Assert.Equal(speed + spring.Object.Up.X * 14, thrown.X, 2.5f);

        float Height() => spring.Object.ToLocal(spring.topRb.Object.Position).Y;
    }

    /// <summary>As between two of them, when one leaps after the other.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(1)]
    public void A_spring_crushes_nobody_who_lies_under_its_plate_when_it_snaps_back(float x)
    {
        using Play play = Figures.Yard();
        var spring = Put<JumpSpring>("JumpSpring", new(0, High));
        SController figure = Figures.AddPlayer(0, High + 3);
        play.Until(() => spring.topRb.Object.Position.Y > High + 3.5f);
        StagePlay.Drop(new(x, High + 2));
        play.Wait(0.5);
        Assert.InRange(figure.healthPercent, 0.9f, 1);
    }

    [Fact]
    public void Whoever_comes_down_flat_as_a_spring_snaps_back_is_thrown_too()
    {
        using Play play = Figures.Yard();
        var spring = Put<JumpSpring>("JumpSpring", new(0, High));
        SController figure = Figures.AddPlayer(0, High + 3);
        play.Until(() => !spring.Plate.Enabled);
        Vector2 hip = figure.physicsController.physicsLimbs[0].t.Position;
        figure.physicsController.LimbsRbAction(limb => limb.Object.RotateAround(hip, 90));
        StagePlay.Drop(new(0, High + 1.1f));
        play.Until(() => figure.GetCurrentRootT().Position.Y > High + 7, within: 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_catapult_throws_over_its_hinge_and_sinks_back(bool flipped)
    {
        using Play play = Figures.Yard();
        var catapult = Put<Ressort>("Catapult", new(0, High));
        catapult.Object.Flipped = flipped;
        int side = flipped ? -1 : 1;
        SController figure = Figures.AddPlayer(-2 * side, High + 2);
        play.Until(() => catapult.activated, within: 1);
        double touched = Clock.Now;
        play.Wait(0.7);
        Assert.Equal(0, catapult.platformJoint.Angle, 1f);
        play.Wait(0.6);
        Assert.Equal(-60 * side, catapult.platformJoint.Angle, 2f);
        Assert.InRange(figure.physicsController.GetMeanVelocity().X * side, 8, 20);
        play.Until(() => !catapult.activated, within: 3);
        Assert.Equal(3.25, Clock.Now - touched, 0.1);
        Assert.Equal(0, catapult.platformJoint.Angle, 1f);
    }

    [Fact]
    public void A_piston_obeys_unless_it_is_about_to_draw_back_by_itself()
    {
        using Play play = Figures.Yard();
        var piston = Put<Piston>("Piston", new(0, High));
        play.Frames(2);
        float rest = piston.pistonHead.Object.Position.Y;
        piston.StartUse();
        Assert.Equal((true, 3f), (piston.IsUsed, Out(after: 1)));
        piston.StopUse();
        Assert.Equal((false, 3f), (piston.IsUsed, Out(after: 1.8)));
        Assert.Equal(0, Out(after: 1));

        (piston.autoReturnAfterExtension, piston.activateOnCollision) = (false, false);
        piston.OnPistonHeadCollision();
        Assert.Equal(0, Out(after: 1));
        piston.Extend();
        piston.ExtendPiston(false);
        piston.Extend();
        Assert.Equal(0, Out(after: 0.6));
        piston.Extend();
        Assert.Equal(3, Out(after: 5));

        float Out(double after)
        {
            play.Wait(after);
            return MathF.Round(piston.pistonHead.Object.Position.Y - rest);
        }
    }
}
