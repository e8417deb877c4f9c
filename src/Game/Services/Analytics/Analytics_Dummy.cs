namespace Mirevale.Services.Analytics;

/// <summary>An analytics service that ignores all events.</summary>
public class Analytics_Dummy : IAnalytics
{
    public void LogEvent(string eventName)
    {
    }

    public void LogEvent(string eventName, Dictionary<string, object> parameters)
    {
    }

    public void LogEventFromParameters(string eventName, params StatisticsParam[] parameters)
    {
    }

    public void SetUserProperty(string propertyName, string value)
    {
    }

    public void SetScreen(GameScreenType screen)
    {
    }
}
