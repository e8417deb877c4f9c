using Mirevale.Core.Storage;
using Mirevale.Online;

namespace Mirevale.Services.Push;

/// <summary>Tells the server how to reach this device with push notifications. The token must never be logged.</summary>
public class PushTokenService(IPushService service)
{
    const double TokenTimeout = 15;   // seconds, game time

    readonly EngineLogger _log = new(nameof(PushTokenService));
    PushStatus? _status;

    public static PushTokenService? Inst { get; private set; }   // null until the first login

    public bool IsReady => _status == PushStatus.Available;

    public string PushToken { get; private set; } = "";   // empty until the service has sent one

    public void Init()
    {
        Inst = this;
        InitializeService().Forget();
    }

    /// <summary>Sends the token to the server as soon as there is one. If the token changes later, the next login sends the new token.</summary>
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
        _log.Info("Received a registration token.");
        PushToken = token;
    }

    [AtStart]
    static void ResetStatics() => Inst = null;
}
