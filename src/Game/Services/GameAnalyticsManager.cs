namespace Mirevale.Services;

[NotBuilt]
public class GameAnalyticsManager
{
    public Task InitDefered(Action afterInitCallback) => Task.CompletedTask;

    public void SubscribeToGameEvents(GameEventsListenerComposite gameEvents)
    {
    }
}
