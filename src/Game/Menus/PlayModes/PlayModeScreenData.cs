namespace Mirevale.Menus.PlayModes;

public class PlayModeScreenData : IContainerData
{
    public Action? OnHide;
}
