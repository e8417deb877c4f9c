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
        SController figure = AddWalker(play, clip, [.. Enumerable.Range(0, steps).Select(i => new Box(new(i * width, 0), new((i + 1) * width, (i + 1) * height)))]);
        for (double end = Clock.Now + 15; Clock.Now < end && figure.GetCurrentRootT().Position.X < 101.5f;)
            play.Frames(1);
        Assert.Equal(shouldPass, figure.GetCurrentRootT().Position.X >= 101.5f);
    }

    [Fact]
    public void Figures_do_not_hop_without_headroom()
    {
        using Play play = Figures.OpenSandbox();
        SController figure = AddWalker(play, FigureMovement.WalkClip, new(default, new(9, 0.3f)), new(new(-5, 2.4f), new(9, 3)));
        play.Wait(2);
        for (double end = Clock.Now + 8; Clock.Now < end; play.Frames(1))
            Assert.InRange(figure.physicsController.GetMeanVelocity().Y, -2, 2);
    }

    /// <summary>Adds some blocks, and a figure that walks towards them from the left.</summary>
    static SController AddWalker(Play play, string clip, params Box[] blocks)
    {
        var floor = new SceneObject("floor", position: new(100, 0), layer: "ground") { new Collider(Shape.Box(20, 1, new(0, -0.5f))) };
        foreach (Box block in blocks)
            floor.Add(new Collider(Shape.Box(block.Size.X, block.Size.Y, block.Center)));
        Scenes.Active.Add(floor);
        SController figure = Figures.AddPlayer(99.3f, 1);
        play.Wait(1);
        figure.movement.Walk(clip);
        return figure;
    }
}
