namespace Mirevale.Services.Ads;

/// <summary>Passes events from the ad library to the game's analytics.</summary>
public class KorvoAnalyticsWrapper : Korvo.Ads.Core.IAnalytics
{
    public void SendEvent(string eventName, Dictionary<string, object> parameters) => Game.Analytics.LogEvent(eventName, parameters);
}
