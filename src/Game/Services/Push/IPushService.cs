namespace Mirevale.Services.Push;

/// <summary>Delivers push notifications from the server to this device.</summary>
public interface IPushService
{
    /// <summary>Raised with a token that identifies this device. May happen on any thread, and more than once.</summary>
    event Action<string> TokenReceived;

    Task<PushStatus> CheckDependencies();
}
