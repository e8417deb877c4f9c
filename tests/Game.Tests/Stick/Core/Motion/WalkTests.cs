namespace Mirevale.Tests.Stick.Core.Motion;

public class WalkTests
{
    /// <summary>A step, a fence and a wall; and whoever only stands there doesn't hop.</summary>
    [Theory]
    [InlineData(9, 0.4f, Moves.Walking, true)]
    [InlineData(0.15f, 0.3f, Moves.Walking, true)]
    [InlineData(9, 0.8f, Moves.Walking, false)]
    [InlineData(9, 0.4f, "standing_idle", false)]
    public void Whoever_walks_gets_over_a_low_hurdle(float width, float height, string clip, bool getsOver)
    {
        using Play play = Figures.Yard();
        Scenes.Active.Add(new SceneObject("floor", at: new(100, 0), layer: "ground") { new Collider(Shape.Box(20, 1, new(0, -0.5f))), new Collider(Shape.Box(width, height, new(width / 2, height / 2))) });
        SController figure = Figures.AddPlayer(99.3f, 1);
        play.Wait(1);
        figure.moves.Walk(clip);
        for (double end = Clock.Now + 10; Clock.Now < end && figure.GetCurrentRootT().Position.X < 101.5f;)
            play.Frames(1);
        Assert.Equal(getsOver, figure.GetCurrentRootT().Position.X >= 101.5f);
    }
}
