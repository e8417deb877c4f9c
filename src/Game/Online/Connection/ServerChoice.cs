namespace Mirevale.Online.Connection;

/// <summary>Which server the game talks to, from one start to the next.</summary>
public static class ServerChoice
{
    internal const string EnvironmentVariable = GameCommon.ProjectId + "_Server";

    const string ChosenKey = "ChosenServer";

    static readonly EngineLogger _log = new("ServerChoice");

    /// <summary>The preferences that hold what the player has chosen, and which servers speak https.</summary>
    internal static readonly string[] Keys = [ChosenKey, ServerSearch.HttpsHostsKey];

    /// <summary>Since the program began. It goes before the variable, which is for the start alone.</summary>
    static string? _chosenServer;

    /// <summary>Without addresses if there is none.</summary>
    public static ServerEndpoint Endpoint { get; private set; } = new();

    public static bool IsOwn => Endpoint.ServerUrl == OwnServer.Address;

    /// <summary>"own", "none", or an address.</summary>
    public static string Name => IsOwn ? ServerEnvironment.own : Endpoint.ServerUrl ?? ServerEnvironment.none;

    /// <summary>As players know it.</summary>
    public static string Title => IsOwn ? MFormat.Localize("Server.Own") : Endpoint.ServerUrl is { } url ? RichText.Escape(new Uri(url).Authority) : MFormat.Localize("Server.None");

    public static void SelectEndpoint() => Endpoint = FindEndpoint(_chosenServer ?? (Environment.GetEnvironmentVariable(EnvironmentVariable) is { Length: > 0 } requested ? requested
        : Loop.Host.HasManualClock ? ServerEnvironment.none   // what plays by a script talks to nobody, unless it is told to
        : Prefs.Text(ChosenKey, Game.config.ServerEnvironment)));

    /// <summary>For this start and all that follow. The game starts anew, with the same save.</summary>
    /// <param name="address">Or "own".</param>
    public static async Task SwitchTo(string address)
    {
        await Network.ApiClient!.PushSaveBeforeQuit();   // or his last win would be missing here if he goes on with another game there
        _chosenServer = address;
        Prefs.Set(ChosenKey, address);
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
        Dictionary<string, ServerEndpoint> known = Game.Config<ServerRemoteConfig>().ApiEndpoints;
        if (known.TryGetValue(key, out ServerEndpoint? named))
            return named;
        _log.Error($"Can't find endpoint with key '{key}'! Falling to first one found");
        return known.Values.FirstOrDefault() ?? new();
    }

    [AtStart]
    static void ResetStatics() => _chosenServer = null;
}
