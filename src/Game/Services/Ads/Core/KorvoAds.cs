using Newtonsoft.Json.Linq;
using EngineLogger = Korvo.Core.EngineLogger;

namespace Korvo.Ads.Core;

/// <summary>Shows ads from the ad network for the current operating system.</summary>
public class KorvoAds
{
    static readonly Dictionary<string, Func<IAdNetwork>> Networks = new() { [nameof(AdNetwork_Yodo)] = static () => new AdNetwork_Yodo() };

    readonly EngineLogger _log = new("KorvoAds");
    IAnalytics _analytics;

    public IAdNetwork? AdNetwork { get; private set; }   // null until initialised

    /// <summary>Initialises the ad network for this operating system. Throws an exception if there is none.</summary>
    public async Task Init(IAnalytics analytics, JObject config, string deviceGuid)
    {
        _log.Info("Initializing...");
        _analytics = analytics;
        JObject platform = config.GetList("Platforms").OfType<JObject>().FirstOrDefault(static entry => entry.GetList("RuntimePlatforms").Any(static name => OperatingSystem.IsOSPlatform($"{name}")))
            ?? throw new PlatformNotSupportedException("AdNetwork is not found!");
        JObject node = platform.GetNode("AdNetwork");
        IAdNetwork network = Networks[node.GetString("TypeName")!]();
        node["DeviceGuid"] = deviceGuid;
        var adsConfig = new AdsConfig { AdTypes = [.. platform.GetList("AdTypes").Where(static type => type.Type == JTokenType.String).Select(static type => (string)type!)] };
        await network.Init(analytics, new EngineLogger(network.Id), adsConfig, node);
        AdNetwork = network;
        _log.Info("Initialized!");
    }

    public void Tick()
    {
        if (AdNetwork is { State: AdNetworkState.Ready })
            AdNetwork.Tick();
    }

    public Task<AdReadyResponse> IsReady(string type, string placement) => AdNetwork!.IsReady(new() { AdType = type, Placement = placement });

    public async Task<AdShowResponse> Show(string type, string placement)
    {
        var request = new AdShowRequest { AdType = type, Placement = placement };
        AdReadyResponse ready = await AdNetwork!.IsReady(request);
        if (ready.IsReady)
            return await AdNetwork.ShowAd(request);
        _analytics.SendEvent("Ad_IsNotReady", new() { ["MessageParam"] = ready.Message });
        return new(AdShowResponseType.AdIsNotReady);
    }

    /// <summary>The types of ads available on this operating system.</summary>
    public class AdsConfig
    {
        public List<string> AdTypes = [];
    }
}
