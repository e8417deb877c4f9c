namespace Mirevale.Services.Push;

/// <summary>Desktops have none.</summary>
public class NoPushService : IPushService
{
    public event Action<string> TokenReceived { add { } remove { } }

    public Task<PushStatus> CheckDependencies() => Task.FromResult(PushStatus.NotAvailable);
}
