namespace Mirevale.Unused.Widgets;

public enum RisingButtonState
{
    none = 0,
    active = 1,
    end = 2,
}
