namespace Mirevale.Unused.Widgets;

public enum CustomButtonState
{
    none = 0,
    hovered = 1,
    pressed = 2,
}
