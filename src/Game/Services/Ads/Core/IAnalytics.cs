namespace Korvo.Ads.Core;

/// <summary>Receives analytics events from the ad library.</summary>
public interface IAnalytics
{
    void SendEvent(string eventName, Dictionary<string, object> parameters);
}
