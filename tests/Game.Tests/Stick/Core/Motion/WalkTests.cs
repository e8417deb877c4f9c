using Mirevale.Gameplay;

namespace Mirevale.Tests.Stick.Core.Motion;

public class WalkTests
{
    /// <summary>Tests a step, a fence, stairs and a wall, and then a figure that just stands in front of a step.</summary>
    [Theory]
    [InlineData(9, 0.4f, 1, FigureMovement.WalkClip, true)]
    [InlineData(0.15f, 0.3f, 1, FigureMovement.WalkClip, true)]
    [InlineData(0.8f, 0.4f, 3, FigureMovement.WalkClip, true)]
    [InlineData(9, 0.8f, 1, FigureMovement.WalkClip, false)]
    [InlineData(9, 0.4f, 1, "standing_idle", false)]
    public void Walking_figures_hop_over_low_obstacles(float width, float height, int steps, string clip, bool shouldPass)
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, 99.3f, [.. Enumerable.Range(0, steps).Select(i => Shape.Box(width, (i + 1) * height, new((i + 0.5f) * width, (i + 1) * height / 2)))]);
        figure.movement.Walk(clip);
        for (double end = Clock.Now + 15; Clock.Now < end && figure.GetCurrentRootT().Position.X < 101.5f;)
            play.Frames(1);
        Assert.Equal(shouldPass, figure.GetCurrentRootT().Position.X >= 101.5f);
    }

    [Theory]
    [InlineData(10, 1)]
    [InlineData(20, -1)]
    [InlineData(35, 1)]
    public void Walking_figures_climb_slopes(float angle, int direction)
    {
        using Play play = Figures.OpenSandbox();
        float height = 5 * MathF.Tan(float.DegreesToRadians(angle));
        Vector2[] slope = [new(direction, 0), new(6 * direction, height), new(9 * direction, height)];
        SController figure = AddWalker(play, 100, Shape.Ground(direction > 0 ? slope : [.. slope.Reverse()], isClosed: false));
        figure.SetOrientation(SUtils.ToOrientation(direction));
        figure.movement.Walk();
        play.Until(() => (figure.GetCurrentRootT().Position.X - 100) * direction > 7, within: 20);
    }

    /// <summary>Otherwise, they would often fall at the foot of the slope.</summary>
    [Fact]
    public void Walking_figures_brake_downhill()
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, 108, Shape.Ground([new(9.9f, 0), new(70, -28)], isClosed: false));
        play.Until(() => figure.GetCurrentRootT().Position.X > 111, within: 10);
        double start = Clock.Now;
        play.Until(() => figure.GetCurrentRootT().Position.X > 141, within: 20);
        Assert.True(Clock.Now > start + 9.2);   // without braking, it takes less than 9 seconds
    }

    [Fact]
    public void Turning_around_does_not_help_figures_up_ice()
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, 108, Shape.Ground([new(9.9f, 0), new(70, -16)], isClosed: false));
        play.Until(() => figure.GetCurrentRootT().Position.X > 111, within: 10);
        foreach (Collider collider in Scenes.All<Collider>())
            collider.Surface = LevelParts.IcySurface;
        float start = figure.GetCurrentRootT().Position.X;
        for (int i = 0; i < 15; i++)
        {
            Turn(figure, SOrientation.left);
            play.Frames(12);
            Turn(figure, SOrientation.right);
            play.Frames(2);
        }
        Assert.True(figure.GetCurrentRootT().Position.X > start);
    }

    /// <summary>Turning around can put a foot inside a step, where it mustn't get caught.</summary>
    [Fact]
    public void Figures_can_turn_around_on_stairs()
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, 99.3f, Shape.Ground([.. Enumerable.Range(0, 30).SelectMany(static i => new Vector2[] { new(0.8f * i, 0.4f * i), new(0.8f * i, 0.4f * (i + 1)) }), new(30, 12)], isClosed: false));
        play.Until(() => figure.GetCurrentRootT().Position.X > 103, within: 20);
        for (int i = 0; i < 15; i++)
        {
            float start = figure.GetCurrentRootT().Position.X;
            Turn(figure, SOrientation.left);
            play.Until(() => figure.GetCurrentRootT().Position.X < start - 0.9f, within: 15);
            Turn(figure, SOrientation.right);
            play.Wait(1.5);
        }
    }

    [Fact]
    public void Feet_stay_in_place_when_figures_turn_around()
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, 98);
        play.Wait(1);
        for (int i = 0; i < 10; i++)
        {
            play.Wait(1.3);
            float feet = GetFeet();
            Turn(figure, SUtils.ToOrientation(-SUtils.ToInt(figure.Orientation)));
            Assert.InRange(GetFeet(), feet - 0.1f, feet + 0.1f);
        }

        float GetFeet() => figure.physicsController.physicsLimbs.Where(static limb => limb.limbName is "rleg3" or "lleg3").Average(static limb => limb.t.Position.X);
    }

    [Fact]
    public void Figures_immediately_walk_away_from_walls()
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, 98, Shape.Box(1, 3, new(0.5f, 1.5f)));
        play.Wait(3);
        Turn(figure, SOrientation.left);
        Assert.InRange(figure.physicsController.GetMeanVelocity().X, -3, -0.7f);
    }

    /// <summary>A hard landing can push the legs through the surface.</summary>
    [Fact]
    public void Figures_get_out_of_the_ground()
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, 99.3f, Shape.Ground([new(-9, 2), new(9, 6)], isClosed: false));
        figure.physicsController.LimbsRbAction(static limb => limb.Object.Position += new Vector2(0, 3));   // hip-deep
        play.Until(() => figure.GetCurrentRootT().Position.X > 103, within: 15);
        Assert.InRange(figure.GetCurrentRootT().Position.Y, 5.3f, 7);
    }

    [Fact]
    public void Lying_figures_stay_above_a_slope_when_they_turn_around()
    {
        using Play play = Figures.OpenSandbox();
        AddWalker(play, 99.3f, Shape.Ground([new(-9, 0), new(9, 9)], isClosed: false));
        SController figure = Figures.AddPlayer(102, 7);
        play.Wait(3);
        Assert.True(figure.physicsController.HasFallen);
        figure.SetOrientation(SUtils.ToOrientation(-SUtils.ToInt(figure.Orientation)));
        Assert.All(figure.physicsController.physicsLimbs, static limb =>
            Assert.False(Physics.Raycast(limb.t.Position + new Vector2(0, 2), -Vector2.UnitY, 2, limb.physicsController.groundedLayerMask, out _)));
    }

    [Fact]
    public void Lying_figures_stay_level_on_bumpy_ground_when_they_turn_around()
    {
        using Play play = Figures.OpenSandbox();
        AddWalker(play, 94, [.. Enumerable.Range(-4, 12).Select(static i => Shape.Circle(0.45f, new(0.9f * i, 0.45f)))]);
        SController figure = Figures.AddPlayer(102, 3);
        play.Wait(3);
        for (int turn = 0; turn < 12; turn++)
        {
            Assert.True(figure.physicsController.HasFallen);
            figure.SetOrientation(SUtils.ToOrientation(-SUtils.ToInt(figure.Orientation)));
            Assert.InRange(figure.physicsController.GetPhysicsLimb("head")!.t.Position.Y - figure.physicsController.GetPhysicsLimb("rleg3")!.t.Position.Y, -0.5f, 0.5f);
            play.Wait(0.5);
        }
    }

    [Fact]
    public void Figures_do_not_hop_without_headroom()
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, 99.3f, Shape.Box(9, 0.3f, new(4.5f, 0.15f)), Shape.Box(14, 0.6f, new(2, 2.7f)));
        play.Wait(2);
        for (double end = Clock.Now + 8; Clock.Now < end; play.Frames(1))
            Assert.True(figure.physicsController.GetMeanVelocity().Y < 2);
    }

    [Fact]
    public void Figures_are_not_lifted_through_boards_above_their_feet()
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, 99.3f, Shape.Box(4, 0.05f, new(2, 0.4f)));
        for (double end = Clock.Now + 12; Clock.Now < end; play.Frames(1))
            Assert.InRange(figure.GetCurrentRootT().Position.Y, 0.5f, 1.2f);
    }

    /// <summary>Adds obstacles with their origin at x = 100, and a figure that walks to the right.</summary>
    static SController AddWalker(Play play, float x, params Shape[] obstacles)
    {
        var floor = new SceneObject("floor", position: new(100, 0), layer: "ground") { new Collider(Shape.Box(20, 1, new(0, -0.5f))) };
        foreach (Shape obstacle in obstacles)
            floor.Add(new Collider(obstacle));
        Scenes.Active.Add(floor);
        SController figure = Figures.AddPlayer(x, 1);
        play.Wait(1);
        figure.movement.Walk();
        return figure;
    }

    static void Turn(SController figure, SOrientation direction)
    {
        figure.SetOrientation(direction);
        figure.movement.Walk();
    }
}
