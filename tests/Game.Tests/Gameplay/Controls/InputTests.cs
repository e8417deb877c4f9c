using Mirevale.Gameplay.Controls;

namespace Mirevale.Tests.Gameplay.Controls;

public class InputTests
{
    [Fact]
    public void Keys_do_what_they_are_bound_to()
    {
        using Play play = Play.Start();
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Press(Key.Space);
        play.Frames(1);
        Assert.True(InputSystem.GetKey(InputAction.Shoot));
        InputSystem.RebindKey(InputAction.Shoot, Key.X);
        Assert.False(InputSystem.GetKey(InputAction.Shoot));
        Assert.False(InputSystem.GetKey(InputAction.None));
        Assert.Single(InputSystem.Instance.InputBindings!.bindings, pair => pair.action == InputAction.Shoot);
    }

    /// <summary>The finger goes through all points in a time, and is lifted at the last.</summary>
    [Theory]
    [InlineData("200,0", 0.2, "swipe Right")]
    [InlineData("0,-200", 0.2, "swipe Down")]
    [InlineData("-150,150", 0.2, "swipe UpLeft")]
    [InlineData("-30,-150", 0.2, "swipe Down")]
    [InlineData("90,0", 0.2, "")]
    [InlineData("10,0", 0.8, "press None")]
    [InlineData("150,0 20,0", 0.8, "")]
    [InlineData("10,0 150,0", 1.6, "press None")]
    public void Swipes_and_long_presses_are_told_apart(string way, double seconds, string expected)
    {
        using Play play = Play.Start("Meeting");
        var told = new List<string>();
        var swipes = new SwipeInput();
        swipes.onSwipe += swipe => told.Add($"swipe {swipe.direction}");
        swipes.onLongPress += press => told.Add($"press {press.direction}");
        Scenes.Active.Add(new("swipes") { swipes });

        Vector2 start = new(640, 360);
        Vector2[] points = [.. way.Split(' ').Select(point => point.Split(',')).Select(xy => new Vector2(int.Parse(xy[0]), int.Parse(xy[1])))];
        play.Finger(0, TouchPhase.Began, start);
        foreach (Vector2 point in points)
        {
            play.Finger(0, TouchPhase.Moved, start + point);
            play.Wait(seconds / points.Length);
        }
        play.Finger(0, TouchPhase.Ended, start + points[^1]);
        play.Frames(2);
        Assert.Equal(expected, string.Join(", ", told));
    }
}
