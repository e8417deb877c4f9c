using Mirevale.Services.Ads;
using Mirevale.Services.Ads.Films;
using Newtonsoft.Json.Linq;
using ILog = Korvo.Core.ILog;

namespace Korvo.Ads.Core;

/// <summary>Shows the game's own ads, one at a time.</summary>
public class AdNetwork_Yodo : IAdNetwork
{
    ILog _log;
    List<string> _supportedAdTypes = [];
    bool _isShowing;

    /// <summary>If set, the next ad is skipped and returns this response. Used by scripts.</summary>
    internal static AdShowResponseType? NextResponse { private get; set; }

    public string Id => "Yodo";

    public AdNetworkState State { get; private set; }

    public Task Init(IAnalytics analytics, ILog log, KorvoAds.AdsConfig adsConfig, JObject config)
    {
        (_log, _supportedAdTypes, State) = (log, adsConfig.AdTypes, AdNetworkState.Ready);
        return Task.CompletedTask;
    }

    public void Tick()
    {
    }

    public Task<AdReadyResponse> IsReady(AdShowRequest request) =>
        Task.FromResult(!_supportedAdTypes.Contains(request.AdType) ? new("Unknown ad type") : _isShowing ? new("Not ready") : new AdReadyResponse());

    public async Task<AdShowResponse> ShowAd(AdShowRequest request)
    {
        if (NextResponse is { } response)
        {
            NextResponse = null;
            return new(response);
        }
        _isShowing = true;
        using var showingGuard = new DisposableAction(() => _isShowing = false);
        try
        {
            float seconds = Game.Config<AdsRemoteConfig>().Seconds;
            return new(seconds > 0 ? await AdScreen.Play(AdSelector.CreateNext(seconds)) : AdShowResponseType.Success);
        }
        catch (Exception e)
        {
            _log.Error(e);
            return new(AdShowResponseType.Error);
        }
    }
}
