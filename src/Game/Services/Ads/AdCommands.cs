using Korvo.Ads.Core;
using Mirevale.Services.Ads.Films;

namespace Mirevale.Services.Ads;

static class AdCommands
{
    /// <summary>The time left in the current ad, in seconds, or 0 if there is none.</summary>
    [Probe("ad.remaining")]
    static float RemainingSeconds => Math.Max(0, Screen?.RemainingSeconds ?? 0);

    /// <summary>The ID of the product in the current ad, or an empty string if there is no ad.</summary>
    [Probe("ad.product")]
    static string FeaturedProductId => Screen?.Product.ProductId ?? "";

    [Probe("ad.banner")]
    static bool IsBannerVisible => AdManager.Inst.ShouldShowBanner;

    static AdScreen? Screen => Game.Inst.Object.GetInChildren<AdScreen>();

    /// <summary>Skips the next ad and reports the given response instead.</summary>
    [Command("ad.mock")]
    static void SetNextResponse(AdShowResponseType response) => AdNetwork_Yodo.NextResponse = response;
}
