using Korvo.Ads.Core;
using Mirevale.Services.Ads.Films;

namespace Mirevale.Services.Ads;

/// <summary>What scripts can ask of ads.</summary>
static class AdWords
{
    /// <summary>In seconds; 0 without an ad.</summary>
    [Probe("ad.left")]
    static float Left => Math.Max(0, Screen?.Left ?? 0);

    /// <summary>Whoever or whatever it is about.</summary>
    [Probe("ad.star")]
    static string Star => Screen?.Star.ProductId ?? "";

    [Probe("ad.banner")]
    static bool Banner => AdManager.Inst.WantsBanner;

    static AdScreen? Screen => Game.Inst.Object.GetInChildren<AdScreen>();

    /// <summary>At once and without a film.</summary>
    [Command("ad.next")]
    static void AnswerNext(AdShowResponseType answer) => AdNetwork_Yodo.Next = answer;
}
