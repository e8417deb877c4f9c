namespace Mirevale.Services.Analytics;

/// <summary>Records events and their parameters.</summary>
public interface IAnalytics
{
    const string CommonValueKey = "CommonValue";   // the parameter's name in events with a single value

    void LogEvent(string eventName);

    void LogEvent(string eventName, Dictionary<string, object> parameters);

    void LogEventFromParameters(string eventName, params StatisticsParam[] parameters);

    void SetUserProperty(string propertyName, string value);

    void SetScreen(GameScreenType screen);
}
