namespace Mirevale.Online;

[NotBuilt]
public class Network : Component
{
    public static Network inst;

    public static Client? ApiClient { get; private set; }

    public InternetChecker InternetChecker;

    public void Init()
    {
        inst = this;
        InternetChecker.Init();
        ApiClient = new Client();
    }

    public void InitApiClient()
    {
    }

    public void Tick()
    {
    }

    public void OnGamePause(bool pause)
    {
    }

    public Task Dispose() => Task.CompletedTask;
}
