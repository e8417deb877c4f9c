using Korvo.Ads.Core;
using Mirevale.Services.Ads;

namespace Mirevale.Tests.Services.Ads;

/// <summary>Responds to every ad request with a given result, after a short delay.</summary>
sealed class TestAds : AdManager
{
    public AdShowResponseType Response = AdShowResponseType.Success;
    public bool AreEnabled = true;

    public int RequestCount { get; private set; }

    public override bool HasAds => AreEnabled;

    public static TestAds Install()
    {
        var ads = new TestAds();
        Inst = ads;
        return ads;
    }

    public override async Task<AdShowResponse> Show(string adType, string placement)
    {
        RequestCount++;
        await After.Seconds(0.1f);
        return new(Response);
    }
}
