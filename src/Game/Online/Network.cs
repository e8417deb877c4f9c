using Mirevale.Online.Api;
using Mirevale.Online.CloudSaves;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;

namespace Mirevale.Online;

/// <summary>The game's line to its server.</summary>
public class Network : Component
{
    public static Network inst;

    Client? _client;

    /// <summary>Null before the start and after the end of the game.</summary>
    public static Client? ApiClient => inst.Exists() ? inst._client : null;

    public InternetChecker InternetChecker;

    public async Task Init()
    {
        inst = this;
        Game.Data.Meta.AddMarksFromTimes();
        if (ParkedSessions.IsLeavingHome)
            await ConflictingSave.ArchiveCurrent();
        ParkedSessions.SwitchTo(ServerChoice.Endpoint.ServerUrl);
        if (Game.Data.Meta is { LastCloudSaveHash: { } hash } meta && hash == SaveHash.ComputeUnsaved())
            meta.LastCloudSaveHash = SaveHash.Pending;   // what the start is about to pay him, as he hadn't fetched it, is no deed of his
        InternetChecker.Init();
        _client = new Client();
    }

    /// <summary>If he isn't, the login begins, and what he wanted to do ends here.</summary>
    public static bool MakeSureIsLogged(MakeSureIsLoggedInArgs args)
    {
        Client client = ApiClient!;
        if (args.NeedsFullAccount ? client.IsFullAccount : client.IsLoggedIn.Value)
            return true;
        if (inst.InternetChecker.IsConnected.Value)
            client.TryToLogin(args.GetAccessToText, args.NeedsFullAccount).Forget();
        else
            MessageScreen.Warning(args.GetAccessToText, MFormat.Localize("Server.IsMissing"));
        return false;
    }

    public void InitApiClient()
    {
        _client!.Subscribe();
        if (ServerChoice.IsOwn)
            _client.TryPullCloudSave(isUserInitiated: false).Forget();   // what waits at home waits on this disk, whether the server answers or not
    }

    public void Tick() => _client!.Tick();

    /// <summary>Before the start there is nothing to send.</summary>
    public void OnGamePause(bool pause) => _client?.OnGamePause(pause);

    public void OnBeforeGameReset()
    {
        InternetChecker.Dispose();
        _client!.OnBeforeGameReset();
    }

    public void Dispose()
    {
        InternetChecker.Dispose();
        _client?.Dispose();
    }
}
