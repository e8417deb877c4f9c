namespace Mirevale.Online;

[NotBuilt]
public class Client
{
    public MReactiveProperty<bool> IsLoggedIn { get; } = new(false);

    public PlayerProperty PlayerManager { get; } = new();

    public ApiClientState GetState() => new();

    public void SetState(ApiClientState state)
    {
    }

    public Task TryToLogin(string getAccessToText, bool needsFullAccount) => Task.CompletedTask;
}
