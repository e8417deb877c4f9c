using Mirevale.Services.Ads;
using Mirevale.Services.Analytics;

namespace Mirevale.Economy.Store.Sections;

/// <summary>A present for an ad, again and again after a while.</summary>
public class StoreSectionController_WatchAds(StoreSectionData_WatchAds data, StoreSectionDescription_WatchAds description)
    : StoreSectionController<StoreSectionData_WatchAds, StoreSectionDescription_WatchAds>(data, description)
{
    bool _isClaiming;

    /// <summary>In UTC. However the clock was set meanwhile, nobody waits longer than the present takes.</summary>
    public DateTime ResetTime => ClockSkew.Correct(ref Data.ResetTime, TimeSpan.FromSeconds(Description.SecondsToReset));

    public bool IsReady => Clock.UtcNow >= ResetTime;

    public override bool ShouldDraw => AdManager.Inst.HasAds;

    /// <summary>Lock and present come into the same save.</summary>
    /// <param name="from">Where on the screen it flies out.</param>
    public async Task<bool> Claim(Vector2 from)
    {
        if (_isClaiming || !IsReady)
            return false;
        _isClaiming = true;
        using var end = new DisposableAction(() => _isClaiming = false);
        if (!await AdManager.Inst.ShowRewarded(Description.AdPlacement!))
            return false;
        Data.ResetTime = Clock.UtcNow.AddSeconds(Description.SecondsToReset);
        Game.Analytics.LogEventFromParameters("Store_WatchAds", new StatisticsParam("SectionId", Description.SectionId));
        EconomyManager.Inst.ClaimReward(Description.Reward!, new() { ScreenPosition = from, InstantUnlock = true });
        Game.SaveProgress().Forget();
        return true;
    }
}
