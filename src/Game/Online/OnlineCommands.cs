using System.Diagnostics;
using System.Reflection;
using Mirevale.Data.Saving;
using Mirevale.Economy;
using Mirevale.Online.Connection;

namespace Mirevale.Online;

/// <summary>What scripts can ask of the line to the server.</summary>
static class OnlineCommands
{
    /// <summary>"own", "none", or its address.</summary>
    [Probe("online.server")]
    static string Server => ServerChoice.Name;

    [Probe("online.connected")]
    static bool IsConnected => InternetChecker.Inst.IsConnected.Value;

    [Probe("online.login")]
    static bool IsLoggedIn => Network.ApiClient!.IsLoggedIn.Value;

    /// <summary>None, Guest or Full.</summary>
    [Probe("account.state")]
    static string AccountState => !IsLoggedIn ? "None" : Network.ApiClient!.IsFullAccount ? "Full" : "Guest";

    [Probe("account.name")]
    static string? Name => Network.ApiClient!.PlayerManager.Current!.Username;

    [Probe("account.coins")]
    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;

    /// <summary>How many former saves there are.</summary>
    [Probe("saves.kept")]
    static int KeptSaveCount => SaveFolder.KeptSaves.Count();

    [Command("profile.open")]
    static Task OpenProfile(int player) => ClientMisc.Inst.OpenPlayerProfile(player);

    /// <summary>"own", or an address. The game starts anew.</summary>
    [Command("account.server")]
    static Task SwitchServer(string address) => ServerChoice.SwitchTo(address);

    /// <summary>What every call answers to who has no session, and how fast. Nothing can change by it.</summary>
    [Command("online.report")]
    static async Task Report()
    {
        var lines = new List<string>();
        foreach (FieldInfo path in typeof(ApiPaths).GetFields())
            lines.Add(await TestEndpoint((string)path.GetRawConstantValue()!));
        EngineLog.Info($"The calls of {ServerChoice.Name}:\n{string.Join('\n', lines)}");
    }

    static async Task<string> TestEndpoint(string path)
    {
        const int WrongMethod = 405;
        string address = $"{ServerChoice.Endpoint.ServerUrl}/{string.Format(path, 0)}";
        long start = Stopwatch.GetTimestamp();
        WebAnswer response = await Web.Send(new() { Method = "POST", Address = address, Headers = { ["Content-Type"] = "application/json" }, Body = [], IsQuiet = true });
        if (response.Status == WrongMethod)
            response = await Web.Send(new() { Address = address, IsQuiet = true });
        return $"{path,-30} {response.Status} {Stopwatch.GetElapsedTime(start).TotalMilliseconds,4:0} ms {response.Error}";
    }
}
