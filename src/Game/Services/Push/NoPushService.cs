namespace Mirevale.Services.Push;

/// <summary>Used on desktops, which don't support push notifications.</summary>
public class NoPushService : IPushService
{
    public event Action<string> TokenReceived { add { } remove { } }

    public Task<PushStatus> CheckDependencies() => Task.FromResult(PushStatus.NotAvailable);
}
