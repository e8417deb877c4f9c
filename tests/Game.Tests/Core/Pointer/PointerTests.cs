using Mirevale.Core.Pointer;
using Mirevale.Unused.Pointer;

namespace Mirevale.Tests.Core.Pointer;

public class PointerTests
{
    [Theory]
    [InlineData(10, true)]
    [InlineData(11, false)]
    public void Small_movements_do_not_count_as_drags(int pixels, bool expected)
    {
        Loop.Begin(new BareHost { Size = new(1080, 1920) });
        Assert.Equal(expected, MInput.IsVerySmallScreenDistance(new(100, 100), new(100, 100 + pixels)));
    }

    [Fact]
    public void Finds_touches_by_finger_or_distance()
    {
        Loop.Begin();
        Assert.False(MInput.GetTouchClosestToPosition(default, out _));
        Touch(1, new(100, 100));
        Touch(2, new(300, 100));
        Touch(3, new(300, 300));

        Assert.True(MInput.GetTouchByFingerId(3, out Touch touch));
        Assert.Equal(new(300, 300), touch.Position);
        Assert.True(MInput.GetTouchClosestToPosition(new(200, 100), out touch));
        Assert.Equal(1, touch.Finger);
        Assert.True(MInput.GetTouchClosestToPosition(new(201, 100), out touch));
        Assert.Equal(2, touch.Finger);
        Assert.False(MInput.GetTouchByFingerId(7, out touch));
        Assert.Equal(default, touch);

        static void Touch(int finger, Vector2 position)
        {
            Input.Queue.Finger(finger, TouchPhase.Began, position);
            Loop.Frame(1);
        }
    }

    /// <summary>Moves a finger through all points of the path in the given time, then lifts it.</summary>
    [Theory]
    [InlineData("200,0", 0.2, "swipe Right")]
    [InlineData("0,-200", 0.2, "swipe Down")]
    [InlineData("-150,150", 0.2, "swipe UpLeft")]
    [InlineData("-30,-150", 0.2, "swipe Down")]
    [InlineData("90,0", 0.2, "")]
    [InlineData("10,0", 0.8, "press None")]
    [InlineData("150,0 20,0", 0.8, "")]
    [InlineData("10,0 150,0", 1.6, "press None")]
    public void Distinguishes_swipes_from_long_presses(string path, double seconds, string expected)
    {
        using Play play = Play.Start("EngineDemo");
        var events = new List<string>();
        var swipes = new SwipeInput();
        swipes.onSwipe += swipe => events.Add($"swipe {swipe.direction}");
        swipes.onLongPress += press => events.Add($"press {press.direction}");
        Scenes.Active.Add(new("swipes") { swipes });

        Vector2 start = new(640, 360);
        Vector2[] points = [.. path.Split(' ').Select(point => point.Split(',')).Select(xy => new Vector2(int.Parse(xy[0]), int.Parse(xy[1])))];
        play.Finger(0, TouchPhase.Began, start);
        foreach (Vector2 point in points)
        {
            play.Finger(0, TouchPhase.Moved, start + point);
            play.Wait(seconds / points.Length);
        }
        play.Finger(0, TouchPhase.Ended, start + points[^1]);
        play.Frames(2);
        Assert.Equal(expected, string.Join(", ", events));
    }
}
