namespace Mirevale.Hud;

public class BeforeStartScreenData : IContainerData
{
    public bool ShowButtons = true;
}
