using Newtonsoft.Json.Linq;
using ILog = Korvo.Core.ILog;

namespace Korvo.Ads.Core;

public interface IAdNetwork
{
    string Id { get; }

    AdNetworkState State { get; }

    Task Init(IAnalytics analytics, ILog log, KorvoAds.AdsConfig adsConfig, JObject config);

    void Tick();

    Task<AdShowResponse> ShowAd(AdShowRequest request);

    Task<AdReadyResponse> IsReady(AdShowRequest request);
}
