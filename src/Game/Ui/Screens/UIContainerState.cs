namespace Mirevale.Ui.Screens;

public enum UIContainerState
{
    None = 0,
    Showing = 1,
    IsShown = 2,
    Closing = 3,
    IsClosed = 4,
}
