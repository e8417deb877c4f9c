using Mirevale.DevTools;
using Mirevale.Online.Connection;

namespace Mirevale.Online.Api;

/// <summary>The game's session with the chosen server, and every call to it.</summary>
public partial class Client
{
    /// <summary>In seconds. Less would keep the server busy for nothing.</summary>
    const double MinInterval = 30;

    readonly ApiClient _api;
    readonly SimpleTimer _cloudSavePushTimer, _clientSyncTimer;
    readonly EngineLogger _log = new("Client");

    /// <summary>From the start on there is a player: the last one, or a guest.</summary>
    public PlayerProperty PlayerManager { get; } = new();

    public ServerEndpoint Endpoint { get; } = ServerChoice.Endpoint;

    /// <summary>There is a session, and its player is known.</summary>
    public MReactiveProperty<bool> IsLoggedIn { get; } = new(false);

    public bool IsGuestOrNone => PlayerManager.Current!.Id is PlayerModel.GuestId or PlayerModel.NoneId;

    public bool IsFullAccount => IsLoggedIn.Value && !IsGuestOrNone;

    public bool IsAtLeastModerator => PlayerManager.Current!.Role > RoleType.Player;

    public bool IsAtLeastAdmin => PlayerManager.Current!.Role > RoleType.SeniorModerator;

    public bool JwtIsReady => _api.JwtHasToken && !_api.JwtIsExpired;

    /// <summary>He has an account on somebody else's server, but his session there has ended. He signs in anew when he likes.</summary>
    public bool IsSignedOut => !ServerChoice.IsOwn && !JwtIsReady && Game.Data.Player.LastOnlineId > PlayerModel.GuestId;

    public Client()
    {
        _cloudSavePushTimer = CreateTimer(ServerConfig.CloudSave.SyncInterval, OnCloudSavePushTimer);
        _clientSyncTimer = CreateTimer(ServerConfig.ClientSyncInterval, OnSyncClientTimer);
        PlayerManager.OnPlayerChanged += OnPlayerChanged;
        HandlePlayer();
        string address = Endpoint.ServerUrl is { } url ? url.TrimEnd('/') + '/' : "";
        _log.Info($"Setting up API '{address}'...");
        _api = new(address) { OnTokenExpiredAsync = OnTokenExpiredAsync };
    }

    public void Tick()
    {
        TickCloudSaves();
        _clientSyncTimer.Poll();
    }

    public void OnGamePause(bool pause)
    {
        if (pause)
            TryPushProfileToServer();
    }

    /// <summary>What is still on its way belongs to the game that ends here.</summary>
    public void OnBeforeGameReset()
    {
        _api.Close();
        IsLoggedIn.Value = false;
        Unsubscribe();
    }

    public void Dispose()
    {
        OnSyncClientTimer();
        Unsubscribe();
    }

    public void ClearJwt()
    {
        _api.SetJwtToken("", DateTime.MinValue);
        PlayerManager.SetPlayer(PlayerManager.Current);   // his card says so
    }

    /// <summary>Looks after the save in the cloud as if its time had come.</summary>
    [ConsoleAction(0), Command("saves.push")]
    public static void CloudsavePush() => Network.ApiClient?.OnCloudSavePushTimer();

    [ConsoleAction(0)]
    public static void JwtPrint() => EngineLog.Info($"JWT: {Network.ApiClient!._api.JwtState}");

    static ServerRemoteConfig ServerConfig => Game.Config<ServerRemoteConfig>();

    /// <summary>Its handler starts it anew.</summary>
    static SimpleTimer CreateTimer(TimeSpan interval, Action handler)
    {
        var timer = new SimpleTimer((float)Math.Max(interval.TotalSeconds, MinInterval), useUnscaledTime: true);
        timer.Subscribe(handler);
        return timer;
    }

    void HandlePlayer()
    {
        PlayerManager.SetPlayer(Game.Data.Player.LatestModel ??= CreateFallbackPlayer());
        Game.Data.Player.Person ??= Person;   // a save from before doesn't know
    }

    static PlayerModel CreateFallbackPlayer() => new()
    {
        Role = RoleType.Guest,
        Id = PlayerModel.GuestId,
        Username = MFormat.Localize("Player.Guest"),
        Progress = new(),
        Profile = new() { Icon = "default", BgIcon = "default" },
    };
}
