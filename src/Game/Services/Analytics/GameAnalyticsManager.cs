using Mirevale.Economy.Products;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;
using EngineLogger = Mirevale.Core.Logging.EngineLogger;

namespace Mirevale.Services.Analytics;

/// <summary>Writes game events to the log. They aren't sent anywhere.</summary>
public class GameAnalyticsManager : IGameEventsListener
{
    const double InitDelay = 3;   // seconds, real time

    readonly EngineLogger _log = new("GameAnalyticsManager");

    /// <summary>Initialises analytics in the background, so the game doesn't have to wait for it.</summary>
    public async Task InitDefered(Action afterInitCallback)
    {
        await After.RealSeconds(InitDelay);
        _log.Info("Initializing...");
        afterInitCallback();
    }

    public void SubscribeToGameEvents(GameEventsListenerComposite gameEvents) => gameEvents.AddListener(this);

    public void OnButtonClick(string buttonId) => LogDesignEvent($"click:{buttonId}");

    public void OnLevelUnlocked(LevelInfo level) => LogDesignEvent($"buy_level:{level.levelType}:{level.Id}");

    public void OnProductPurchased(ProductInfo info) => LogDesignEvent($"buy_product:{info.ProductType}:{info.ProductId}");

    public void OnServerError(string path, string message) => LogDesignEvent($"server_error:{path.Replace('/', '-')}");

    public void OnLevelStart(string id) => LogProgressionEvent("Start", GetLevelType(id), id);

    public void OnLevelComplete(string id, float completeTime, bool win) => LogProgressionEvent(win ? "Complete" : "Fail", GetLevelType(id), id, (int)completeTime);

    public void OnAdEvent(AdEvent adEvent) => LogDesignEvent($"ad:{adEvent.Type}:{adEvent.AdType}:{AdManager.Inst.CurrentAdNetworkId}:{adEvent.Placement}");

    public void OnTutorialEvent(TutorialAnalyticsEvent e)
    {
        switch (e.Type)
        {
            case TutorialAnalyticsEvent.EventType.Start:
                LogDesignEvent("tutorial:start");
                break;
            case TutorialAnalyticsEvent.EventType.Completed:
                LogDesignEvent("tutorial:complete");
                break;
            default:
                LogProgressionEvent(e.Type == TutorialAnalyticsEvent.EventType.StepStarted ? "Start" : "Complete", "tutorial", e.Step);
                break;
        }
    }

    public void OnUserIdChanged(string id)
    {
    }

    public void OnCurrencyEarn(Currency currency)
    {
    }

    public void OnCurrencySpend(Currency currency)
    {
    }

    public void OnAdWatch(string placement, string adType, double price)
    {
    }

    static string GetLevelType(string levelId) => $"{Game.contentManager.LevelInfos.Find(level => level.Id == levelId)?.levelType ?? LevelType.none}";

    void LogDesignEvent(string id) => _log.DebugOptimized(() => $"design {id}");

    void LogProgressionEvent(string status, string category, string? id, int? score = null) => _log.DebugOptimized(() => $"progression {status} {category}:{id} {score}");
}
