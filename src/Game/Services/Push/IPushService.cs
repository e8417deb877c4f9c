namespace Mirevale.Services.Push;

/// <summary>Delivers push notifications from the server to this device.</summary>
public interface IPushService
{
    /// <summary>Passes a token that identifies this device. May be raised on any thread, and more than once.</summary>
    event Action<string> TokenReceived;

    Task<PushStatus> CheckDependencies();
}
