using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Pointers;

namespace Mirevale.Tests.Ui.Widgets.Pointers;

public class JoystickTests
{
    static readonly Vector2 StartPosition = new(400, 300);

    [Theory]
    [InlineData(2, 0, 1, 0)]
    [InlineData(0, 0.5f, 0, 0.5f)]
    [InlineData(0, 0, 0, 0)]
    public void The_value_points_from_the_first_touch_to_the_finger(float x, float y, float valueX, float valueY)
    {
        (Joystick joystick, List<string> events, Vector2 home) = CreateJoystick();
        float radius = joystick.disc.Size.X / 2;
        Input.Queue.Finger(3, TouchPhase.Began, StartPosition);
        Loop.Frame(1);
        Input.Queue.Finger(3, TouchPhase.Moved, StartPosition + new Vector2(x, y) * radius);
        Loop.Frame(1);
        Assert.Equal((valueX, valueY), (joystick.value.X, joystick.value.Y));
        Assert.Equal(StartPosition + joystick.value * radius, joystick.dot.Object.Position);
        Input.Queue.Finger(3, TouchPhase.Ended, StartPosition + new Vector2(x, y) * radius);
        Loop.Frame(1);
        Assert.Equal($"End {new Vector2(valueX, valueY)}", events[^1]);
        Assert.Equal((false, Vector2.Zero, home), (joystick.hasInput, joystick.value, joystick.disc.Object.Position));
    }

    [Fact]
    public void Losing_track_of_the_finger_releases_the_joystick()
    {
        (Joystick joystick, List<string> events, Vector2 home) = CreateJoystick();
        Input.Queue.Finger(0, TouchPhase.Began, StartPosition);
        Loop.Frame(2);
        Input.Queue.SetFocus(false);
        Loop.Frame(2);
        Assert.Equal(["Start", "End"], events.Select(text => text.Split(" ")[0]).Except(["Update"]));
        Assert.Equal((false, home), (joystick.hasInput, joystick.disc.Object.Position));
    }

    static (Joystick, List<string> Events, Vector2 Home) CreateJoystick()
    {
        Loop.Begin();
        Joystick joystick = UiKit.Joystick();
        Scenes.Active.Add(new("canvas") { new Canvas(), joystick.Object });
        List<string> events = [];
        joystick.OnEvent += (type, value) => events.Add($"{type} {value}");
        return (joystick, events, joystick.disc.Object.Position);
    }
}
