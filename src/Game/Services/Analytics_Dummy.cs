namespace Mirevale.Services;

public class Analytics_Dummy : IAnalytics
{
    public void SetScreen(GameScreenType screen)
    {
    }
}
