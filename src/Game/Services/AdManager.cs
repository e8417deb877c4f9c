using Korvo.Ads.Core;

namespace Mirevale.Services;

/// <summary>The one way to show an ad. Whoever promised something for it grants that only on a success.</summary>
[NotBuilt]
public class AdManager : Component
{
    public static AdManager Inst;

    public static bool IsInitialized => false;

    /// <summary>Whether there are any: else nobody is asked to watch one.</summary>
    public virtual bool Offers => false;

    public void Setup() => Inst = this;

    public Task InitAsync() => Task.CompletedTask;

    public void Tick()
    {
    }

    public Task<bool> IsReady(string adType, string placement) => Task.FromResult(false);

    /// <summary>A player who wants to watch one is told that there is none yet.</summary>
    public virtual Task<AdShowResponse> Show(string adType, string placement)
    {
        if (adType == AdType.Rewarded)
            MessageScreen.OK(MFormat.Localize("title.ad"), MFormat.Localize("message.ad_is_loading"));
        return Task.FromResult(new AdShowResponse(AdShowResponseType.AdIsNotReady));
    }

    /// <summary>Unless the last one was a moment ago, or the player is new.</summary>
    public Task<AdShowResponse> ShowInterstitialWithTimer() => Show(AdType.Interstitial, AdPlacement.Default);

    /// <summary>Until the pop that belongs to it.</summary>
    public void BannerPush(bool enable)
    {
    }

    public void BannerPop()
    {
    }

    public void BannerClear(bool enable)
    {
    }
}
