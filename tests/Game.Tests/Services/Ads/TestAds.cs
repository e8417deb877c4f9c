using Korvo.Ads.Core;
using Mirevale.Services.Ads;

namespace Mirevale.Tests.Services.Ads;

/// <summary>Every ad ends as the test wants it, one moment after it was asked for.</summary>
sealed class TestAds : AdManager
{
    public AdShowResponseType Answer = AdShowResponseType.Success;
    public bool AreThere = true;

    public int Asked { get; private set; }

    public override bool HasAds => AreThere;

    public static TestAds Begin()
    {
        var ads = new TestAds();
        Inst = ads;
        return ads;
    }

    public override async Task<AdShowResponse> Show(string adType, string placement)
    {
        Asked++;
        await After.Seconds(0.1f);
        return new(Answer);
    }
}
