using System.Diagnostics;
using System.Reflection;
using Mirevale.Data.Saving;
using Mirevale.Economy;
using Mirevale.Online.Connection;

namespace Mirevale.Online;

/// <summary>Script commands for the connection to the server.</summary>
static class OnlineCommands
{
    /// <summary>The current server: "own", "none" or an address.</summary>
    [Probe("online.server")]
    static string Server => ServerChoice.Name;

    [Probe("online.connected")]
    static bool IsConnected => InternetChecker.Inst.IsConnected.Value;

    [Probe("online.loggedin")]
    static bool IsLoggedIn => Network.ApiClient!.IsLoggedIn.Value;

    [Probe("account.state")]
    static string AccountState => !IsLoggedIn ? "None" : Network.ApiClient!.IsFullAccount ? "Full" : "Guest";

    [Probe("account.name")]
    static string? Name => Network.ApiClient!.PlayerManager.Current!.Username;

    [Probe("account.coins")]
    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;

    [Probe("saves.kept")]
    static int KeptSaveCount => SaveFolder.KeptSaves.Count();

    [Command("profile.open")]
    static Task OpenProfile(int player) => ClientMisc.Inst.OpenPlayerProfile(player);

    /// <summary>Restarts the game on another server. The address is "own" for the player's own server.</summary>
    [Command("account.server")]
    static Task SwitchServer(string address) => ServerChoice.SwitchTo(address);

    /// <summary>Calls every API endpoint and logs its response and how long it took. The calls are made without a session or any data, so they can't change anything.</summary>
    [Command("online.report")]
    static async Task Report()
    {
        var lines = new List<string>();
        foreach (FieldInfo path in typeof(ApiPaths).GetFields())
            lines.Add(await TestEndpoint((string)path.GetRawConstantValue()!));
        EngineLog.Info($"Responses from {ServerChoice.Name}:\n{string.Join('\n', lines)}");
    }

    static async Task<string> TestEndpoint(string path)
    {
        const int WrongMethod = 405;
        string address = $"{ServerChoice.Endpoint.ServerUrl}/{string.Format(path, 0)}";
        long start = Stopwatch.GetTimestamp();
        WebResponse response = await Web.Send(new() { Method = "POST", Address = address, Headers = { ["Content-Type"] = "application/json" }, Body = [], IsQuiet = true });
        if (response.Status == WrongMethod)
            response = await Web.Send(new() { Address = address, IsQuiet = true });
        return $"{path,-30} {response.Status} {Stopwatch.GetElapsedTime(start).TotalMilliseconds,4:0} ms {response.Error}";
    }
}
