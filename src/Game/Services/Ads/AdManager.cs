using Korvo.Ads.Core;
using Korvo.Stats;
using Mirevale.Core.Storage;
using Mirevale.Progression.Statistics;
using Newtonsoft.Json.Linq;

namespace Mirevale.Services.Ads;

/// <summary>Shows all ads. Callers must only grant a reward if the response is a success.</summary>
public class AdManager : Component
{
    public static AdManager Inst;

    static KorvoAds? _korvoAds;

    readonly EngineLogger _log = new("AdManager");
    readonly Stack<bool> _bannerStack = [];
    double _lastShowInterstitialTime = -100_000;   // real time; initially long ago, so the first ad isn't delayed

    public static bool IsInitialized { get; private set; }

    /// <summary>Whether ads are enabled. If not, don't offer the player rewards for watching ads.</summary>
    public virtual bool HasAds => Game.Config<AdsRemoteConfig>().Enabled;

    /// <summary>Whether a banner may appear at the edge of the window.</summary>
    public bool ShouldShowBanner => _bannerStack.TryPeek(out bool isEnabled) && isEnabled;

    public string CurrentAdNetworkId => IsInitialized ? _korvoAds!.AdNetwork!.Id : "unknown";

    static AdsBalanceRemoteConfig Config => Game.Config<AdsBalanceRemoteConfig>();

    public void Setup()
    {
        Inst = this;
        _korvoAds ??= new();
    }

    public async Task InitAsync()
    {
        if (IsInitialized)
            return;
        await _korvoAds!.Init(new KorvoAnalyticsWrapper(), Node.Parse<JObject>(Game.RemoteConfigs.GetString("KorvoAds") is { Length: > 0 } text ? text : "{}"), DeviceGuid.GetGuid());
        IsInitialized = true;
    }

    public void Tick() => _korvoAds!.Tick();

    public async Task<bool> IsReady(string adType, string placement) => IsInitialized && HasAds && (await _korvoAds!.IsReady(adType, placement)).IsReady;

    /// <summary>Shows an ad and returns the result. Tells the player if there was an error, or if a rewarded ad is still loading.</summary>
    public virtual async Task<AdShowResponse> Show(string adType, string placement)
    {
        if (!IsInitialized)
        {
            ShowLoadingMessage(adType);
            return new(AdShowResponseType.AdIsNotReady);
        }
        AdShowResponse response = HasAds ? await _korvoAds!.Show(adType, placement) : new(AdShowResponseType.AdIsNotReady);
        AdEvent.EventType type = response.Type switch
        {
            AdShowResponseType.Success => AdEvent.EventType.Show,
            AdShowResponseType.AdIsNotReady => AdEvent.EventType.NotReady,
            _ => AdEvent.EventType.FailedToShow,
        };
        if (response.Type == AdShowResponseType.Success)
            StatManager.Instance.AddStat(EStat.AdWatch, 1);
        Game.GameEvents.OnAdEvent(new() { Type = type, AdType = adType, Placement = placement });
        if (response.Type is AdShowResponseType.Error or AdShowResponseType.NotSupported)
            MessageScreen.Warning(MFormat.Localize("title.ad"), MFormat.Localize("AdError", response.Type));
        return response;
    }

    /// <summary>Shows an ad for a reward. Returns whether the player watched it to the end.</summary>
    public async Task<bool> ShowRewarded(string placement) => (await Show(AdType.Rewarded, placement)).Type == AdShowResponseType.Success;

    /// <summary>Shows an interstitial ad unless the player is new or has just seen one.</summary>
    public async Task<AdShowResponse> ShowInterstitialWithTimer()
    {
        if (Game.Data.Stats.ActivePlaytimeSeconds < Config.InterstitialCooldownFromInstall || Clock.RealNow < _lastShowInterstitialTime + Config.InterstitialCooldown)
            return new(AdShowResponseType.AdIsNotReady);
        await After.True(static () => !LoadingScreen.Inst.RootGroup.Object.Active);   // otherwise, the loading screen would cover the ad
        AdShowResponse response = await Show(AdType.Interstitial, AdPlacement.Default);
        if (response.Type == AdShowResponseType.Success)
            _lastShowInterstitialTime = Clock.RealNow;
        return response;
    }

    /// <summary>Shows or hides the banner until <see cref="BannerPop"/> restores the previous state.</summary>
    public void BannerPush(bool enable)
    {
        _bannerStack.Push(enable);
        LogBanner();
    }

    public void BannerPop()
    {
        if (_bannerStack.Count == 1)
            _log.Warning("Ignore popping last bannerStack state!");
        else if (_bannerStack.TryPop(out _))
            LogBanner();
    }

    public void BannerClear(bool enable)
    {
        _bannerStack.Clear();
        BannerPush(enable);
    }

    static void ShowLoadingMessage(string adType)
    {
        if (adType == AdType.Rewarded)
            MessageScreen.Warning(MFormat.Localize("title.ad"), MFormat.Localize("message.ad_is_loading"));
    }

    void LogBanner() => _log.DebugOptimized(() => $"BannerState {string.Join("->", _bannerStack.Reverse())}");

    [AtStart]
    static void ResetStatics() => (_korvoAds, IsInitialized) = (null, false);
}
