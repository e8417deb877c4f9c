using Mirevale.Economy.Products;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;

namespace Mirevale.Services.Analytics;

/// <summary>Receives events from all parts of the game.</summary>
public interface IGameEventsListener
{
    void OnUserIdChanged(string id);

    void OnLevelUnlocked(LevelInfo level);

    void OnLevelStart(string id);

    void OnLevelComplete(string id, float completeTime, bool win);

    void OnProductPurchased(ProductInfo info);

    void OnCurrencyEarn(Currency currency);

    void OnCurrencySpend(Currency currency);

    void OnAdWatch(string placement, string adType, double price);

    void OnAdEvent(AdEvent adEvent);

    void OnButtonClick(string buttonId);

    void OnServerError(string path, string message);

    void OnTutorialEvent(TutorialAnalyticsEvent e);
}
