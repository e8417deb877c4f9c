using Korvo.Stats;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Menus.Store;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Ads;

namespace Mirevale.Services.Pacing;

/// <summary>Decides what opens by itself between two screens, and lets enough time pass from one to the next.</summary>
public class Monetization : Component
{
    /// <summary>After the start nothing opens for so long.</summary>
    const double StartupQuietSeconds = 30;
    const long StartupQuietFrames = 900;

    const int MinWinsForGifts = 5;

    public static Monetization inst;

    readonly EngineLogger _log = new("Monetization");

    /// <summary>In real time. Until then nothing opens; until then no moment is kept for an offer.</summary>
    double monetizationEventTimer, _lastShowOfferTime;

    /// <summary>Moments at which something could have opened.</summary>
    int _offerCounter;

    bool _checkedOrbelleGiftThisSession;

    public bool MonetizationEventTimerIsReady => Clock.RealNow > monetizationEventTimer;

    static MonetizationRemoteConfig Config => Game.Config<MonetizationRemoteConfig>();

    static bool IsQuiet => Clock.RealNow < StartupQuietSeconds || Clock.Frame < StartupQuietFrames || Scenes.First<UIContainer<DailyScreenData>>() != null
        || !GameSystem.Rules.AllowsDistractions || CampaignManager.inst.MapIsShown || Game.CurrentSceneName.Contains("Campaign");

    public void Init() => inst = this;

    /// <summary>A screen has closed: the moment for today's present, for an offer, or for nothing.</summary>
    public void TryShowBetweenScreensMonetizationEventOrAd(BetweenScreensOfferArgs? args = null)
    {
        if (IsQuiet)
            return;
        _log.Info($"FilterOfferOrAd: MonetizationOfferTimerIsReady: {MonetizationEventTimerIsReady}, Left: {monetizationEventTimer - Clock.RealNow}");
        if (MonetizationEventTimerIsReady && !IsReservedForOffer(args ?? new()))
            ShowDailyOrGifts();
        _offerCounter++;
    }

    /// <summary>The player is back from a level, where nothing opens. Ends when he has closed today's present, if there is one.</summary>
    public Task ShowDailyAfterLevel() => CanShowDaily ? ShowDaily() : Task.CompletedTask;

    public void ResetMonetizationTimer() => monetizationEventTimer = Clock.RealNow + Config.MonetizationEventCooldown;

    /// <summary>Presents are given in the menu: in a level they would cover what he is playing.</summary>
    static bool CanShowDaily => Game.IsMenu && !Game.IsChangingScene && DailyManager.inst.HasPresent;

    void ShowDailyOrGifts()
    {
        if (CanShowDaily)
            ShowDaily();
        else if (CanShowOrbelleGift)
            ShowOrbelleGift();
    }

    /// <summary>Where an ad costs nothing but time: for who has won a little, once in a run, and not too soon after his first start or the last time.</summary>
    bool CanShowOrbelleGift
    {
        get
        {
            var gifts = Game.Config<OrbelleGiftRemoteConfig>();
            ref DateTime last = ref Game.Data.Other.LastShowOrbelleGiftTime;
            if (last == default)
                last = Game.Data.Stats.FirstSessionDate!.Value;
            ClockSkew.Correct(ref last, TimeSpan.Zero);
            return Game.IsMenu && !Game.IsChangingScene && !_checkedOrbelleGiftThisSession && AdManager.Inst.HasAds && gifts.Steps.Count > 0
                && StatManager.Instance.GetBasic(EStat.LevelComplete).Value >= MinWinsForGifts && last.AddSeconds(gifts.ResetTimeInSeconds) <= Clock.UtcNow;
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
