using Mirevale.Economy.Products;
using Mirevale.Online.Reach;
using Mirevale.Progression.Levels;
using Mirevale.Services.Ads;
using Newtonsoft.Json.Linq;
using EngineLogger = Mirevale.Core.Logging.EngineLogger;

namespace Mirevale.Services.Analytics;

/// <summary>
/// Notes in the log what happens in the game, for whoever develops it; no further.
/// And lays the live settings of the server over the packaged ones: so its host changes prices, boxes or ads for all who play with him.
/// </summary>
public class GameAnalyticsManager : IGameEventsListener
{
    /// <summary>In real seconds: after the start, and between two requests.</summary>
    const double Delay = 3, Pause = 5;

    /// <summary>All that a server may set of those with addresses that the game calls by itself.</summary>
    static readonly Dictionary<string, string[]> Open = new()
    {
        ["Server"] = [nameof(ServerRemoteConfig.PrivacyUrl), nameof(ServerRemoteConfig.TermsUrl)],
        ["Internet"] = [nameof(InternetRemoteConfig.RequiresInternet)],
    };

    readonly EngineLogger _log = new("GameAnalyticsManager");

    /// <summary>It isn't waited for.</summary>
    public async Task InitDefered(Action afterInitCallback)
    {
        IRemoteConfigsProvider configs = Game.RemoteConfigs;
        await After.RealSeconds(Delay);
        _log.Info("Initializing...");
        afterInitCallback();
        JObject? settings = null;
        while (settings == null)
        {
            await After.True(() => Game.RemoteConfigs != configs || InternetChecker.Inst is { IsConnected.Value: true });   // a slow start may still be on its way there
            if (Game.RemoteConfigs == configs)
                settings = (await Game.Backend!.GetConfig<JObject>("live")).Value;
            if (Game.RemoteConfigs != configs)
                return;   // the player has gone to another server meanwhile
            if (settings == null)
                await After.RealSeconds(Pause);
        }
        _log.DebugOptimized(() => $"configStr {settings}");
        foreach (JProperty entry in settings.Properties().Where(static entry => entry.Value.Type == JTokenType.String))
            Merge(entry.Name, (string)entry.Value!);
        _log.DebugOptimized(static () => $"AdsCooldown {Game.Config<AdsBalanceRemoteConfig>().InterstitialCooldown}");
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

    /// <summary>What can't be read as its class leaves the packaged values in force.</summary>
    void Merge(string key, string text)
    {
        try
        {
            JObject values = Node.Parse<JObject>(text);
            if (Open.TryGetValue(key, out string[]? names))
                Keep(values, names);
            if (typeof(RemoteConfigBase).Assembly.GetTypes().FirstOrDefault(type => type.Name == $"{key}RemoteConfig") is { } type)
                values.ToObject(type, Newtonsoft.Json.JsonSerializer.Create(Data.JsonUtils.Serializer.Settings));
            _log.DebugOptimized(() => $"Merging key '{key}' RemoteConfigs value: {text}");
            Game.RemoteConfigs.Merge(key, values);
        }
        catch (Exception e)
        {
            _log.Error($"Faile to parse json for RemoteConfig '{key}' value - {text}: {e.Message}");
        }
    }

    /// <summary>No server may send the game to another one.</summary>
    static void Keep(JObject values, string[] names)
    {
        foreach (JProperty value in values.Properties().Where(value => !names.Contains(value.Name)).ToArray())
            value.Remove();
    }

    static string TypeOf(string levelId) => $"{Game.contentManager.LevelInfos.Find(level => level.Id == levelId)?.levelType ?? LevelType.none}";

    void Design(string id) => _log.DebugOptimized(() => $"design {id}");

    void Progression(string status, string first, string? second, int? score = null) => _log.DebugOptimized(() => $"progression {status} {first}:{second} {score}");
}
