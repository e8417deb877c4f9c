namespace Mirevale.Services.Push;

/// <summary>Whoever brings notifications from the backend to this device.</summary>
public interface IPushService
{
    /// <summary>Names this device to the backend. On any thread, and maybe again later.</summary>
    event Action<string> TokenReceived;

    Task<PushStatus> CheckDependencies();
}
