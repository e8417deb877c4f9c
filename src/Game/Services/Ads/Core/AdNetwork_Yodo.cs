using Mirevale.Services.Ads;
using Mirevale.Services.Ads.Films;
using Newtonsoft.Json.Linq;
using ILog = Korvo.Core.ILog;

namespace Korvo.Ads.Core;

/// <summary>Shows the game's own films, one at a time.</summary>
public class AdNetwork_Yodo : IAdNetwork
{
    ILog _log;
    List<string> _offered = [];
    bool _isShowing;

    /// <summary>For scripts: what the next one answers, at once.</summary>
    internal static AdShowResponseType? Next { private get; set; }

    public string Id => "Yodo";

    public AdNetworkState State { get; private set; }

    public Task Init(IAnalytics analytics, ILog log, KorvoAds.AdsConfig adsConfig, JObject config)
    {
        (_log, _offered, State) = (log, adsConfig.AdTypes, AdNetworkState.Ready);
        return Task.CompletedTask;
    }

    public void Tick()
    {
    }

    public Task<AdReadyResponse> IsReady(AdShowRequest request) =>
        Task.FromResult(!_offered.Contains(request.AdType) ? new("Unknown ad type") : _isShowing ? new("Not ready") : new AdReadyResponse());

    public async Task<AdShowResponse> ShowAd(AdShowRequest request)
    {
        if (Next is { } answer)
        {
            Next = null;
            return new(answer);
        }
        _isShowing = true;
        using var end = new AtEnd(() => _isShowing = false);
        try
        {
            float seconds = Game.Config<AdsRemoteConfig>().Seconds;
            return new(seconds > 0 ? await AdScreen.Play(AdCasting.Next(seconds)) : AdShowResponseType.Success);
        }
        catch (Exception e)
        {
            _log.Error(e);
            return new(AdShowResponseType.Error);
        }
    }
}
