namespace Korvo.Ads.Core;

/// <summary>Hears what the ad layer has to tell.</summary>
public interface IAnalytics
{
    void SendEvent(string eventName, Dictionary<string, object> parameters);
}
