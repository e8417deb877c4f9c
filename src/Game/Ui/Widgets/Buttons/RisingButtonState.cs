namespace Mirevale.Ui.Widgets.Buttons;

public enum RisingButtonState
{
    none = 0,
    active = 1,
    end = 2,
}
