using Mirevale.Online.Api;
using Mirevale.Online.CloudSaves;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;

namespace Mirevale.Online;

/// <summary>Manages the connection to the server.</summary>
public class Network : Component
{
    public static Network inst;

    Client? _client;

    /// <summary>Null before the game has started and after it has ended.</summary>
    public static Client? ApiClient => inst.Exists() ? inst._client : null;

    public InternetChecker InternetChecker;

    public async Task Init()
    {
        inst = this;
        Game.Data.Meta.AddMarksFromTimes();
        if (ParkedSessions.IsLeavingOwnServer)
            await ConflictingSave.ArchiveCurrentSave();
        ParkedSessions.SwitchTo(ServerChoice.Endpoint.ServerUrl);
        if (Game.Data.Meta is { LastCloudSaveHash: { } hash } meta && hash == SaveHash.ComputeForCurrentProgress())
            meta.LastCloudSaveHash = SaveHash.Pending;   // rewards paid out during startup don't count as progress
        InternetChecker.Init();
        _client = new Client();
    }

    /// <summary>Returns whether the player is signed in. If not, starts a login or says that the server can't be reached; the player has to repeat their action afterwards.</summary>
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
        if (ServerChoice.IsOwnServer)
            _client.TryPullCloudSave(isUserInitiated: false).Forget();   // the player's own server has no cloud saves, but conflicting saves may have been left on this computer
    }

    public void Tick() => _client!.Tick();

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
