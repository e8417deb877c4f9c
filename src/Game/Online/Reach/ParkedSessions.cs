using Mirevale.Data;

namespace Mirevale.Online.Reach;

/// <summary>A session belongs to its server: it is put aside while another one is chosen, and never sent there.</summary>
static class ParkedSessions
{
    const string ServerKey = "Server", ParkedKey = "ParkedSessions";

    /// <summary>The preferences that name the server of the present session, and hold the sessions of all others.</summary>
    internal static readonly string[] Keys = [ServerKey, ParkedKey];

    /// <summary>Before anybody reads the session.</summary>
    public static void GoTo(string? server)
    {
        string last = Prefs.Text(ServerKey);
        if (server == null || server == last)
            return;
        Dictionary<string, ServerSession> parked = JsonUtils.Serializer.Deserialize<Dictionary<string, ServerSession>>(Prefs.Text(ParkedKey, "{}")) ?? [];
        if (last != "")
            parked[last] = ServerSession.Take();
        parked.Remove(server, out ServerSession? session);
        (session ?? new()).Put();
        Prefs.Set(ParkedKey, JsonUtils.Serializer.Serialize(parked));
        Prefs.Set(ServerKey, server);
        Prefs.Save();
    }
}
