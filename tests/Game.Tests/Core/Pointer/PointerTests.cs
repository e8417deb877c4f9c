using System.Numerics;
using Mirevale.Core.Pointer;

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
            Input.State.Finger(finger, TouchPhase.Began, at);
            Loop.Frame(1);
        }
    }

    class Closer(Action close) : ICloseEventHandler
    {
        public void CloseEvent() => close();
    }

    [Fact]
    public void Escape_closes_what_asked_last_and_only_once()
    {
        Loop.Begin();
        var closed = new List<string>();
        KeyEventHandler keys = KeyEventHandler.instance;
        keys.SetCloseEventHandler(new Closer(() => closed.Add("forgotten")));
        keys.SetCloseEventHandler(new Closer(() =>
        {
            closed.Add("front");
            keys.SetCloseEventHandler(new Closer(() => closed.Add("behind")));
        }));

        for (int i = 0; i < 3; i++)
        {
            Input.State.Press(Key.Escape, true);
            Loop.Frame(1);
            Input.State.Press(Key.Escape, false);
            Loop.Frame(1);
        }
        Assert.Equal(["front", "behind"], closed);
    }
}
