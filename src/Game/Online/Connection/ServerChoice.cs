namespace Mirevale.Online.Connection;

/// <summary>Determines which server the game connects to and remembers the player's choice.</summary>
public static class ServerChoice
{
    internal const string EnvironmentVariable = GameCommon.ProjectId + "_Server";

    const string ChosenServerKey = "ChosenServer";

    static readonly EngineLogger _log = new("ServerChoice");

    /// <summary>The preference keys for the player's choice and for the servers known to support HTTPS.</summary>
    internal static readonly string[] Keys = [ChosenServerKey, ServerSearch.HttpsHostsKey];

    /// <summary>The server the player has chosen since starting the program. Overrides the environment variable, which only applies at startup.</summary>
    static string? _chosenServer;

    /// <summary>The current server. Its addresses are null if the game runs without a server.</summary>
    public static ServerEndpoint Endpoint { get; private set; } = new();

    public static bool IsOwnServer => Endpoint.ServerUrl == OwnServer.Address;

    /// <summary>The current server for logs and scripts: "own", "none" or an address.</summary>
    public static string Name => IsOwnServer ? ServerEnvironment.own : Endpoint.ServerUrl ?? ServerEnvironment.none;

    /// <summary>The current server's name, as shown to the player.</summary>
    public static string Title => IsOwnServer ? MFormat.Localize("Server.Own") : Endpoint.ServerUrl is { } url ? RichText.Escape(new Uri(url).Authority) : MFormat.Localize("Server.None");

    public static void SelectEndpoint() => Endpoint = FindEndpoint(_chosenServer ?? (Environment.GetEnvironmentVariable(EnvironmentVariable) is { Length: > 0 } requested ? requested
        : Loop.Host.HasManualClock ? ServerEnvironment.none   // scripted runs don't use a server unless told to
        : Prefs.Text(ChosenServerKey, Game.config.ServerEnvironment)));

    /// <summary>Switches to another server permanently, and restarts the game with the same save.</summary>
    /// <param name="address">The server's address, or "own" for the player's own server.</param>
    public static async Task SwitchTo(string address)
    {
        await Network.ApiClient!.PushSaveBeforeQuit();   // makes sure the old server has the latest progress, in case the player returns
        _chosenServer = address;
        Prefs.Set(ChosenServerKey, address);
        Prefs.Save();
        await Game.Inst.Restart();
    }

    static ServerEndpoint FindEndpoint(string key)
    {
        if (key == ServerEnvironment.none)
            return new();
        if (key == ServerEnvironment.own)
            return new() { ServerUrl = OwnServer.Address, ApiUrl = OwnServer.Address };
        if (App.IsWebAddress(key))
            return new() { WebsiteUrl = key, ServerUrl = key, ApiUrl = key };
        Dictionary<string, ServerEndpoint> endpoints = Game.Config<ServerRemoteConfig>().ApiEndpoints;
        if (endpoints.TryGetValue(key, out ServerEndpoint? named))
            return named;
        _log.Error($"Can't find endpoint with key '{key}'! Falling to first one found");
        return endpoints.Values.FirstOrDefault() ?? new();
    }

    [AtStart]
    static void ResetStatics() => _chosenServer = null;
}
