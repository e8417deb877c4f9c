using Mirevale.Online.Connection;

namespace Mirevale.Online.Api;

/// <summary>The game's connection to a server, with a method for each API call.</summary>
public partial class Client
{
    const double MinSyncInterval = 30;   // seconds, to avoid overloading the server

    readonly ApiClient _api;
    readonly SimpleTimer _cloudSavePushTimer, _clientSyncTimer;
    readonly EngineLogger _log = new("Client");

    /// <summary>The current player. Never null: initially the last player to sign in, or a guest.</summary>
    public PlayerProperty PlayerManager { get; } = new();

    public ServerEndpoint Endpoint { get; } = ServerChoice.Endpoint;

    /// <summary>Whether there is a session and the player's account has been loaded.</summary>
    public MReactiveProperty<bool> IsLoggedIn { get; } = new(false);

    public bool IsGuestOrNone => PlayerManager.Current!.Id is PlayerModel.GuestId or PlayerModel.NoneId;

    public bool IsFullAccount => IsLoggedIn.Value && !IsGuestOrNone;

    public bool IsAtLeastModerator => PlayerManager.Current!.Role > RoleType.Player;

    public bool IsAtLeastAdmin => PlayerManager.Current!.Role > RoleType.SeniorModerator;

    public bool JwtIsReady => _api.JwtHasToken && !_api.JwtIsExpired;

    /// <summary>Whether the player has an account on someone else's server but their session has ended.</summary>
    public bool IsSignedOut => !ServerChoice.IsOwnServer && !JwtIsReady && Game.Data.Player.LastOnlineId > PlayerModel.GuestId;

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

    /// <summary>Makes sure pending requests can't affect the next game.</summary>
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
        PlayerManager.SetPlayer(PlayerManager.Current);   // updates the player's card in the menu
    }

    /// <summary>Syncs the cloud save now instead of waiting for the timer, unless the last upload was less than 30 seconds ago.</summary>
    [ConsoleAction(0), Command("saves.push")]
    public static void CloudsavePush() => Network.ApiClient?.OnCloudSavePushTimer();

    [ConsoleAction(0)]
    public static void JwtPrint() => EngineLog.Info($"JWT: {Network.ApiClient!._api.JwtState}");

    static ServerRemoteConfig ServerConfig => Game.Config<ServerRemoteConfig>();

    /// <summary>Creates a timer that fires once. The handler has to restart the timer.</summary>
    static SimpleTimer CreateTimer(TimeSpan interval, Action handler)
    {
        var timer = new SimpleTimer((float)Math.Max(interval.TotalSeconds, MinSyncInterval), useUnscaledTime: true);
        timer.Subscribe(handler);
        return timer;
    }

    void HandlePlayer()
    {
        PlayerModel player = Game.Data.Player.LatestModel ??= CreateFallbackPlayer();
        if (player.Id == PlayerModel.GuestId)
            player.Username = null;   // guests have no name, but older versions saved "Player" in the language of the first start
        PlayerManager.SetPlayer(player);
        Game.Data.Player.Person ??= PersonId;   // missing from new saves and from those created by older versions
    }

    static PlayerModel CreateFallbackPlayer() => new()
    {
        Role = RoleType.Guest,
        Id = PlayerModel.GuestId,
        Progress = new(),
        Profile = new() { Icon = "default", BgIcon = "default" },
    };
}
