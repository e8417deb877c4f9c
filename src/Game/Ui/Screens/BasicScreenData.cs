namespace Mirevale.Ui.Screens;

public class BasicScreenData : IContainerData
{
    public Action? OnCloseEvent;
}
