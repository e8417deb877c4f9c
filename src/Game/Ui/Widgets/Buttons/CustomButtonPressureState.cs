namespace Mirevale.Ui.Widgets.Buttons;

public enum CustomButtonPressureState
{
    released = 0,
    pressed = 1,
}
