namespace Mirevale.Spare.Widgets;

public enum CustomButtonPressureState
{
    released = 0,
    pressed = 1,
}
