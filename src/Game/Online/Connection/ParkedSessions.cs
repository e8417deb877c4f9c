using Mirevale.Data;

namespace Mirevale.Online.Connection;

/// <summary>A session belongs to its server: it is put aside while another one is chosen, and never sent there.</summary>
static class ParkedSessions
{
    const string ServerKey = "Server", ParkedKey = "ParkedSessions";

    /// <summary>The preferences that name the server of the present session, and hold the sessions of all others.</summary>
    internal static readonly string[] Keys = [ServerKey, ParkedKey];

    /// <summary>The last start was on his own server, and this one is on another.</summary>
    public static bool IsLeavingHome => Prefs.Text(ServerKey) == OwnServer.Address && ServerChoice.Endpoint.ServerUrl is { } server && server != OwnServer.Address;

    /// <summary>Before anybody reads the session.</summary>
    public static void SwitchTo(string? server)
    {
        string last = Prefs.Text(ServerKey);
        if (HasOtherAccount(last))
        {
            Game.Data.Player.CopyAccountFrom(new());
            Game.Data.Meta.LeaveServer();
        }
        if (server == null || server == last)
            return;
        Dictionary<string, ServerSession> parked = Read();
        if (last != "")
            parked[last] = ServerSession.Capture();
        parked.Remove(server, out ServerSession? session);
        (session ?? new()).Restore();
        Prefs.Set(ParkedKey, JsonUtils.Serializer.Serialize(parked));
        Prefs.Set(ServerKey, server);
        Prefs.Save();
        Game.DataManager.Save();   // at once, too: whoever closes the game while it loads would be somebody else at the next start
    }

    /// <summary>What the player is called on a server other than the present one; null if he has no name there.</summary>
    public static string? GetNameOn(string server) => Read().GetValueOrDefault(server)?.LatestModel is { Id: > PlayerModel.GuestId } player ? player.Username : null;

    /// <summary>Whether the player has a name on any server other than the present one.</summary>
    public static bool HasNameElsewhere => Read().Keys.Any(static server => !string.IsNullOrEmpty(GetNameOn(server)));

    /// <summary>His computer has failed on his way there, or home: his preferences had arrived, but his save hadn't.</summary>
    static bool HasOtherAccount(string server) => Game.Data.Player.Person is { } person && (person == ServerEnvironment.own) != (server == OwnServer.Address);

    static Dictionary<string, ServerSession> Read() => JsonUtils.Serializer.Deserialize<Dictionary<string, ServerSession>>(Prefs.Text(ParkedKey, "{}")) ?? [];
}
