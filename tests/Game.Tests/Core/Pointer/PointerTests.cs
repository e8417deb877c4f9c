using Mirevale.Core.Pointer;
using Mirevale.Unused.Pointer;

namespace Mirevale.Tests.Core.Pointer;

public class PointerTests
{
    [Theory]
    [InlineData(10, true)]
    [InlineData(11, false)]
    public void A_hundredth_of_the_smaller_side_is_no_drag_yet(int pixels, bool expected)
    {
        Loop.Begin(new BareHost { Size = new(1080, 1920) });
        Assert.Equal(expected, MInput.IsVerySmallScreenDistance(new(100, 100), new(100, 100 + pixels)));
    }

    [Fact]
    public void Touches_are_found_by_finger_and_by_nearness()
    {
        Loop.Begin();
        Assert.False(MInput.GetTouchClosestToPosition(default, out _));
        Put(1, new(100, 100));
        Put(2, new(300, 100));
        Put(3, new(300, 300));

        Assert.True(MInput.GetTouchByFingerId(3, out Touch touch));
        Assert.Equal(new(300, 300), touch.Position);
        Assert.True(MInput.GetTouchClosestToPosition(new(200, 100), out touch));
        Assert.Equal(1, touch.Finger);
        Assert.True(MInput.GetTouchClosestToPosition(new(201, 100), out touch));
        Assert.Equal(2, touch.Finger);
        Assert.False(MInput.GetTouchByFingerId(7, out touch));
        Assert.Equal(default, touch);

        static void Put(int finger, Vector2 at)
        {
            Input.Queue.Finger(finger, TouchPhase.Began, at);
            Loop.Frame(1);
        }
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
