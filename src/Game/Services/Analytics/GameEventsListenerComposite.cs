using Mirevale.Economy.Products;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;

namespace Mirevale.Services.Analytics;

/// <summary>Passes each event to all listeners in the order they were added.</summary>
public class GameEventsListenerComposite : IGameEventsListener
{
    readonly List<IGameEventsListener> _listeners = [];

    public void AddListener(IGameEventsListener listener) => _listeners.Add(listener);

    public void OnUserIdChanged(string id) => Execute(listener => listener.OnUserIdChanged(id));

    public void OnLevelUnlocked(LevelInfo level) => Execute(listener => listener.OnLevelUnlocked(level));

    public void OnLevelStart(string id) => Execute(listener => listener.OnLevelStart(id));

    public void OnLevelComplete(string id, float completeTime, bool win) => Execute(listener => listener.OnLevelComplete(id, completeTime, win));

    public void OnProductPurchased(ProductInfo info) => Execute(listener => listener.OnProductPurchased(info));

    public void OnCurrencyEarn(Currency currency) => Execute(listener => listener.OnCurrencyEarn(currency));

    public void OnCurrencySpend(Currency currency) => Execute(listener => listener.OnCurrencySpend(currency));

    public void OnAdWatch(string placement, string adType, double price) => Execute(listener => listener.OnAdWatch(placement, adType, price));

    public void OnAdEvent(AdEvent adEvent) => Execute(listener => listener.OnAdEvent(adEvent));

    public void OnButtonClick(string buttonId) => Execute(listener => listener.OnButtonClick(buttonId));

    public void OnServerError(string path, string message) => Execute(listener => listener.OnServerError(path, message));

    public void OnTutorialEvent(TutorialAnalyticsEvent e) => Execute(listener => listener.OnTutorialEvent(e));

    void Execute(Action<IGameEventsListener> action) => _listeners.ForEach(action);
}
