namespace Mirevale.Unused.Widgets;

public enum CustomButtonEventType
{
    click = 0,
    pointer_down = 1,
    pointer_enter = 2,
    pointer_exit = 3,
    pointer_up = 4,
}
