namespace Mirevale.Services.Ads;

/// <summary>Brings what the ad layer tells to the game's own analytics.</summary>
public class KorvoAnalyticsWrapper : Korvo.Ads.Core.IAnalytics
{
    public void SendEvent(string eventName, Dictionary<string, object> parameters) => Game.Analytics.LogEvent(eventName, parameters);
}
