namespace Mirevale.Ui.Widgets.Pointers;

public enum JoystickEvent
{
    None = 0,
    Start = 1,
    Update = 2,
    End = 3,
}
