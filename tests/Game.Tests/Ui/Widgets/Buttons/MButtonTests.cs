using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Ui.Widgets.Buttons;

public class MButtonTests
{
    [Fact]
    public void Hiding_a_pressed_button_cancels_the_click()
    {
        Loop.Begin();
        MButton button = UiKit.Button().Silent();
        int clicks = 0;
        button.OnClickEvent += () => clicks++;
        Scenes.Active.Add(new("canvas") { new Canvas(), button.Object });
        Input.Queue.Finger(0, TouchPhase.Began, App.Size / 2);
        Loop.Frame(15);
        Assert.Equal(0.94f, button.Root.Object.Scale.X, 0.001f);

        button.EnableRootGO(false);
        button.EnableRootGO(true);
        Input.Queue.Finger(0, TouchPhase.Ended, App.Size / 2);
        Loop.Frame(15);
        Assert.Equal((0, false, Vector2.One), (clicks, button.IsPressed.Value, button.Root.Object.Scale));

        button.Click();
        Assert.Equal(1, clicks);
    }
}
