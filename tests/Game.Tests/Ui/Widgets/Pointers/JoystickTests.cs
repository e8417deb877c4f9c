using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Pointers;

namespace Mirevale.Tests.Ui.Widgets.Pointers;

public class JoystickTests
{
    static readonly Vector2 Pressed = new(400, 300);

    [Theory]
    [InlineData(2, 0, 1, 0)]
    [InlineData(0, 0.5f, 0, 0.5f)]
    [InlineData(0, 0, 0, 0)]
    public void It_points_from_where_it_was_pressed_to_the_finger(float x, float y, float valueX, float valueY)
    {
        (Joystick joystick, List<string> told, Vector2 home) = Put();
        float radius = joystick.disc.Size.X / 2;
        Input.Queue.Finger(3, TouchPhase.Began, Pressed);
        Loop.Frame(1);
        Input.Queue.Finger(3, TouchPhase.Moved, Pressed + new Vector2(x, y) * radius);
        Loop.Frame(1);
        Assert.Equal((valueX, valueY), (joystick.value.X, joystick.value.Y));
        Assert.Equal(Pressed + joystick.value * radius, joystick.dot.Object.Position);
        Input.Queue.Finger(3, TouchPhase.Ended, Pressed + new Vector2(x, y) * radius);
        Loop.Frame(1);
        Assert.Equal($"End {new Vector2(valueX, valueY)}", told[^1]);
        Assert.Equal((false, Vector2.Zero, home), (joystick.hasInput, joystick.value, joystick.disc.Object.Position));
    }

    [Fact]
    public void A_finger_that_is_lost_lets_it_go()
    {
        (Joystick joystick, List<string> told, Vector2 home) = Put();
        Input.Queue.Finger(0, TouchPhase.Began, Pressed);
        Loop.Frame(2);
        Input.Queue.Focus(false);
        Loop.Frame(2);
        Assert.Equal(["Start", "End"], told.Select(text => text.Split(" ")[0]).Except(["Update"]));
        Assert.Equal((false, home), (joystick.hasInput, joystick.disc.Object.Position));
    }

    static (Joystick, List<string> Told, Vector2 Home) Put()
    {
        Loop.Begin();
        Joystick joystick = UiKit.Joystick();
        Scenes.Active.Add(new("canvas") { new Canvas(), joystick.Object });
        List<string> told = [];
        joystick.OnEvent += (type, value) => told.Add($"{type} {value}");
        return (joystick, told, joystick.disc.Object.Position);
    }
}
