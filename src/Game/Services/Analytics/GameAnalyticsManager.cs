using Mirevale.Economy.Products;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;
using EngineLogger = Mirevale.Core.Logging.EngineLogger;

namespace Mirevale.Services.Analytics;

/// <summary>Notes in the log what happens in the game, for whoever develops it; no further.</summary>
public class GameAnalyticsManager : IGameEventsListener
{
    /// <summary>In real seconds.</summary>
    const double Delay = 3;

    readonly EngineLogger _log = new("GameAnalyticsManager");

    /// <summary>It isn't waited for.</summary>
    public async Task InitDefered(Action afterInitCallback)
    {
        await After.RealSeconds(Delay);
        _log.Info("Initializing...");
        afterInitCallback();
    }

    public void SubscribeToGameEvents(GameEventsListenerComposite gameEvents) => gameEvents.AddListener(this);

    public void OnButtonClick(string buttonId) => Design($"click:{buttonId}");

    public void OnLevelUnlocked(LevelInfo level) => Design($"buy_level:{level.levelType}:{level.Id}");

    public void OnProductPurchased(ProductInfo info) => Design($"buy_product:{info.ProductType}:{info.ProductId}");

    public void OnServerError(string path, string message) => Design($"server_error:{path.Replace('/', '-')}");

    public void OnLevelStart(string id) => Progression("Start", TypeOf(id), id);

    public void OnLevelComplete(string id, float completeTime, bool win) => Progression(win ? "Complete" : "Fail", TypeOf(id), id, (int)completeTime);

    public void OnAdEvent(AdEvent adEvent) => Design($"ad:{adEvent.Type}:{adEvent.AdType}:{AdManager.Inst.CurrentAdNetworkId}:{adEvent.Placement}");

    public void OnTutorialEvent(TutorialAnalyticsEvent e)
    {
        switch (e.Type)
        {
            case TutorialAnalyticsEvent.EventType.Start:
                Design("tutorial:start");
                break;
            case TutorialAnalyticsEvent.EventType.Completed:
                Design("tutorial:complete");
                break;
            default:
                Progression(e.Type == TutorialAnalyticsEvent.EventType.StepStarted ? "Start" : "Complete", "tutorial", e.Step);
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

    static string TypeOf(string levelId) => $"{Game.contentManager.LevelInfos.Find(level => level.Id == levelId)?.levelType ?? LevelType.none}";

    void Design(string id) => _log.DebugOptimized(() => $"design {id}");

    void Progression(string status, string first, string? second, int? score = null) => _log.DebugOptimized(() => $"progression {status} {first}:{second} {score}");
}
