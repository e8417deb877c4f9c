using Korvo.Stats;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Menus.Store;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Ads;

namespace Mirevale.Services.Pacing;

/// <summary>Automatically shows the daily reward or gifts when the player closes a screen, but not too often.</summary>
public class Monetization : Component
{
    const double StartupQuietSeconds = 30;   // this soon after startup, closing a screen doesn't open the daily reward or gifts
    const long StartupQuietFrames = 900;

    const int MinWinsForGifts = 5;

    public static Monetization inst;

    readonly EngineLogger _log = new("Monetization");

    double monetizationEventTimer,   // real time before which closing a screen doesn't open the daily reward or gifts
        _lastShowOfferTime;   // real time before which no opportunity is reserved for an offer

    int _offerCounter;   // the number of opportunities for opening a screen so far
    bool _checkedOrbelleGiftThisSession;

    public bool MonetizationEventTimerIsReady => Clock.RealNow > monetizationEventTimer;

    static MonetizationRemoteConfig Config => Game.Config<MonetizationRemoteConfig>();

    static bool ShouldSuppressOffers => Clock.RealNow < StartupQuietSeconds || Clock.Frame < StartupQuietFrames || Scenes.First<UIContainer<DailyScreenData>>() != null
        || !GameSystem.Rules.AllowsDistractions || CampaignManager.inst.MapIsShown || Game.CurrentSceneName.Contains("Campaign");

    public void Init() => inst = this;

    /// <summary>Called when the player closes a screen or a respawn offer ends. In the menu, opens the daily reward or some gifts if enough time has passed, unless the opportunity is reserved for an offer.</summary>
    public void TryShowBetweenScreensMonetizationEventOrAd(BetweenScreensOfferArgs? args = null)
    {
        if (ShouldSuppressOffers)
            return;
        _log.Info($"FilterOfferOrAd: MonetizationOfferTimerIsReady: {MonetizationEventTimerIsReady}, Left: {monetizationEventTimer - Clock.RealNow}");
        if (MonetizationEventTimerIsReady && !IsReservedForOffer(args ?? new()))
            ShowDailyOrGifts();
        _offerCounter++;
    }

    /// <summary>Shows the daily reward when the player returns from a level. Completes when they close it.</summary>
    public Task ShowDailyAfterLevel() => CanShowDaily ? ShowDaily() : Task.CompletedTask;

    public void ResetMonetizationTimer() => monetizationEventTimer = Clock.RealNow + Config.MonetizationEventCooldown;

    /// <summary>Whether the daily reward is available and wouldn't interrupt a level.</summary>
    static bool CanShowDaily => Game.IsMenu && !Game.IsChangingScene && DailyManager.inst.HasUnclaimedReward;

    void ShowDailyOrGifts()
    {
        if (CanShowDaily)
            ShowDaily();
        else if (CanShowOrbelleGift)
            ShowOrbelleGift();
    }

    /// <summary>Whether to offer the player gifts for watching ads. Requires a few wins and enough time since the previous offer, and happens at most once per session.</summary>
    bool CanShowOrbelleGift
    {
        get
        {
            var gifts = Game.Config<OrbelleGiftRemoteConfig>();
            ref DateTime lastShowTime = ref Game.Data.Other.LastShowOrbelleGiftTime;
            if (lastShowTime == default)
                lastShowTime = Game.Data.Stats.FirstSessionDate!.Value;
            ClockSkew.CorrectTime(ref lastShowTime, TimeSpan.Zero);
            return Game.IsMenu && !Game.IsChangingScene && !_checkedOrbelleGiftThisSession && AdManager.Inst.HasAds && gifts.Steps.Count > 0
                && StatManager.Instance.GetBasic(EStat.LevelComplete).Value >= MinWinsForGifts && lastShowTime.AddSeconds(gifts.ResetTimeInSeconds) <= Clock.UtcNow;
        }
    }

    void ShowOrbelleGift()
    {
        _checkedOrbelleGiftThisSession = true;
        ResetMonetizationTimer();
        Game.Data.Other.LastShowOrbelleGiftTime = Clock.UtcNow;
        ScreenManager.inst.Create(new OrbelleGiftScreenData());
    }

    Task ShowDaily()
    {
        var closeCompletion = new TaskCompletionSource();
        ResetMonetizationTimer();
        ScreenManager.inst.Create(new DailyScreenData { CurrentIndex = Game.Data.Stats.DailyIndex, OnClose = closeCompletion.SetResult });
        return closeCompletion.Task;
    }

    bool IsReservedForOffer(BetweenScreensOfferArgs args)
    {
        OfferShowRule rule = Config.OfferShowRule;
        if (!args.CanShowStoreOffers || rule.Type == OfferShowRuleType.None)
            return false;
        if (rule.Type == OfferShowRuleType.Count)
            return rule.Count > 0 && _offerCounter % rule.Count == 0;
        if (Clock.RealNow <= _lastShowOfferTime)
            return false;
        _lastShowOfferTime = Clock.RealNow + rule.Timer;
        return true;
    }
}
