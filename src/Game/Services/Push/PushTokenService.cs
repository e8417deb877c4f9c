using Mirevale.Core.Storage;
using Mirevale.Online;

namespace Mirevale.Services.Push;

/// <summary>Tells the backend how notifications reach this device. The token goes there alone, and into no log.</summary>
public class PushTokenService(IPushService service)
{
    /// <summary>In game time.</summary>
    const double TokenTimeout = 15;

    readonly EngineLogger _log = new(nameof(PushTokenService));

    PushStatus? _status;

    /// <summary>Null before the first login.</summary>
    public static PushTokenService? Inst { get; private set; }

    public bool IsReady => _status == PushStatus.Available;

    /// <summary>The latest; empty until the first comes.</summary>
    public string PushToken { get; private set; } = "";

    public void Init()
    {
        Inst = this;
        InitializeService().Forget();
    }

    /// <summary>As soon as there is a token. A later one goes with the next login.</summary>
    public async Task TrySendPushToken()
    {
        if (_status == PushStatus.NotAvailable)
            return;
        double deadline = Clock.Now + TokenTimeout;
        await After.True(() => IsReady && PushToken != "" || Clock.Now >= deadline);
        if (!IsReady || PushToken == "")
        {
            _log.Error($"TrySendPushToken timed out! There is no token after {TokenTimeout} s.");
            return;
        }
        Network.ApiClient!.RegisterPushToken(new() { Token = PushToken, DeviceId = DeviceGuid.GetGuid(), Platform = Utils.Platform }).Forget();
    }

    async Task InitializeService()
    {
        _status = await service.CheckDependencies();
        switch (_status)
        {
            case PushStatus.Available:
                service.TokenReceived += token => OnTokenReceived(token).Forget();
                _log.Info("Init!");
                break;
            case PushStatus.NotAvailable:
                _log.Info("There are no push notifications on this system.");
                break;
            default:
                _log.Error($"The push service's dependencies are unresolved: {_status}");
                break;
        }
    }

    async Task OnTokenReceived(string token)
    {
        await After.MainThread;
        _log.Info("A registration token has come.");
        PushToken = token;
    }

    [AtStart]
    static void Begin() => Inst = null;
}
