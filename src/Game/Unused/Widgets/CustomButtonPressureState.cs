namespace Mirevale.Unused.Widgets;

public enum CustomButtonPressureState
{
    released = 0,
    pressed = 1,
}
