using Mirevale.Data;

namespace Mirevale.Online.Connection;

/// <summary>Stores the player's sessions on all servers except the current one. Each session is only ever sent to its own server.</summary>
static class ParkedSessions
{
    const string CurrentServerKey = "Server", ParkedKey = "ParkedSessions";

    /// <summary>The preference keys for the current server and for the sessions on all other servers.</summary>
    internal static readonly string[] Keys = [CurrentServerKey, ParkedKey];

    /// <summary>Whether the player is moving from their own server to someone else's.</summary>
    public static bool IsLeavingOwnServer => Prefs.Text(CurrentServerKey) == OwnServer.Address && ServerChoice.Endpoint.ServerUrl is { } server && server != OwnServer.Address;

    /// <summary>Restores the player's session on a server. Call this before anything reads the session.</summary>
    public static void SwitchTo(string? server)
    {
        string previousServer = Prefs.Text(CurrentServerKey);
        if (HasOtherAccount(previousServer))
        {
            Game.Data.Player.CopyAccountFrom(new());
            Game.Data.Meta.LeaveServer();
        }
        if (server == null || server == previousServer)
            return;
        Dictionary<string, ServerSession> sessions = ReadSessions();
        if (previousServer != "")
            sessions[previousServer] = ServerSession.Capture();
        sessions.Remove(server, out ServerSession? session);
        (session ?? new()).Restore();
        Prefs.Set(ParkedKey, JsonUtils.Serializer.Serialize(sessions));
        Prefs.Set(CurrentServerKey, server);
        Prefs.Save();
        Game.DataManager.Save();   // save now, because closing the game during loading would mix up the accounts
    }

    /// <summary>Returns the player's name on another server, or null if they have none there.</summary>
    public static string? GetUsernameOn(string server) => ReadSessions().GetValueOrDefault(server)?.LatestModel is { Id: > PlayerModel.GuestId } player ? player.Username : null;

    /// <summary>Whether the player has a name on any other server.</summary>
    public static bool HasUsernameElsewhere => ReadSessions().Keys.Any(static server => !string.IsNullOrEmpty(GetUsernameOn(server)));

    /// <summary>Returns whether the save belongs to the player's own server but the preferences to another, or vice versa, e.g. after a crash while switching.</summary>
    static bool HasOtherAccount(string server) => Game.Data.Player.Person is { } person && (person == ServerEnvironment.own) != (server == OwnServer.Address);

    static Dictionary<string, ServerSession> ReadSessions() => JsonUtils.Serializer.Deserialize<Dictionary<string, ServerSession>>(Prefs.Text(ParkedKey, "{}")) ?? [];
}
