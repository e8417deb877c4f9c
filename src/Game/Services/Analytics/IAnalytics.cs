namespace Mirevale.Services.Analytics;

/// <summary>Takes named events, with whatever belongs to them.</summary>
public interface IAnalytics
{
    /// <summary>Names the value of an event that has only one.</summary>
    const string CommonValueKey = "CommonValue";

    void LogEvent(string eventName);

    void LogEvent(string eventName, Dictionary<string, object> parameters);

    void LogEventFromParameters(string eventName, params StatisticsParam[] parameters);

    void SetUserProperty(string propertyName, string value);

    void SetScreen(GameScreenType screen);
}
