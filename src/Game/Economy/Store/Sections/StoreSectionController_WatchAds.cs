using Mirevale.Services.Ads;
using Mirevale.Services.Analytics;

namespace Mirevale.Economy.Store.Sections;

/// <summary>Rewards the player for watching an ad, then makes them wait for the next one.</summary>
public class StoreSectionController_WatchAds(StoreSectionData_WatchAds data, StoreSectionDescription_WatchAds description)
    : StoreSectionController<StoreSectionData_WatchAds, StoreSectionDescription_WatchAds>(data, description)
{
    bool _isClaiming;

    /// <summary>When the next reward is available (UTC). The wait never exceeds its normal length, even if the system clock was changed.</summary>
    public DateTime ResetTime => ClockSkew.CorrectTime(ref Data.ResetTime, TimeSpan.FromSeconds(Description.SecondsToReset));

    public bool IsReady => Clock.UtcNow >= ResetTime;

    public override bool ShouldDraw => AdManager.Inst.HasAds;

    /// <summary>Shows an ad and grants the reward. The reward and the next <see cref="ResetTime"/> go into the same save.</summary>
    /// <param name="screenPosition">Where the reward starts flying to its counter.</param>
    public async Task<bool> Claim(Vector2 screenPosition)
    {
        if (_isClaiming || !IsReady)
            return false;
        _isClaiming = true;
        using var claimGuard = new DisposableAction(() => _isClaiming = false);
        if (!await AdManager.Inst.ShowRewarded(Description.AdPlacement!))
            return false;
        Data.ResetTime = Clock.UtcNow.AddSeconds(Description.SecondsToReset);
        Game.Analytics.LogEventFromParameters("Store_WatchAds", new StatisticsParam("SectionId", Description.SectionId));
        EconomyManager.Inst.ClaimReward(Description.Reward!, new() { ScreenPosition = screenPosition, InstantUnlock = true });
        Game.SaveProgress().Forget();
        return true;
    }
}
