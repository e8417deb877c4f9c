using Korvo.Ads.Core;
using Mirevale.Services.Ads.Films;

namespace Mirevale.Services.Ads;

/// <summary>What scripts can ask of ads.</summary>
static class AdCommands
{
    /// <summary>In seconds; 0 without an ad.</summary>
    [Probe("ad.left")]
    static float RemainingSeconds => Math.Max(0, Screen?.RemainingSeconds ?? 0);

    /// <summary>Whoever or whatever it is about.</summary>
    [Probe("ad.star")]
    static string FeaturedProductId => Screen?.Product.ProductId ?? "";

    [Probe("ad.banner")]
    static bool IsBannerVisible => AdManager.Inst.ShouldShowBanner;

    static AdScreen? Screen => Game.Inst.Object.GetInChildren<AdScreen>();

    /// <summary>At once and without a film.</summary>
    [Command("ad.next")]
    static void SetNextResponse(AdShowResponseType response) => AdNetwork_Yodo.NextResponse = response;
}
