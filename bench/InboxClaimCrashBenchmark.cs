using System.Diagnostics;
using Dapper;
using Engine;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Economy;
using Mirevale.Economy.Inbox;
using Mirevale.Online;
using Mirevale.Server.Inbox;
using Mirevale.Tests.Helpers;
using Mirevale.Tests.Online;

namespace Bench;

/// <summary>Repeatedly kills the game while it claims rewards from the inbox. In the end, the player must have received each exactly once.</summary>
class InboxClaimCrashBenchmark : IBenchmark
{
    const int Rounds = 100, RewardAmount = 100, WelcomeCoins = GameCommon.CreateAccountCoinsBonus;
    const string ReadyMessage = "claims now";

    public string Budget => "no reward is lost or received twice";

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            ClaimAll(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("inboxkills").FullName;
        using var server = new TestServer(isPrivate: true, configure: static server => server.Services.AddSingleton<TimeProvider>(new FastForwardTime()));
        var random = new Random(1);
        for (int round = 0; round <= Rounds; round++)
        {
            using Process game = BenchmarkGame.Start(this, folder);
            if (!WaitForLine(game, static line => line == "logged in"))
                throw new InvalidDataException($"Round {round}: the game has exited. See {folder}");
            AddRewards(server);
            game.StandardInput.WriteLine();
            WaitForLine(game, static line => line == ReadyMessage);
            if (round < Rounds)
                game.WaitForExit(random.Next(500));
            else if (!WaitForLine(game, static line => line == $"{RewardAmount * (Rounds + 1)} money, {WelcomeCoins + Rounds + 1} coins"))
                throw new InvalidDataException($"Some rewards are missing or were received twice. See {folder}");
            game.Kill();
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills");
        Directory.Delete(folder, recursive: true);
    }

    static bool WaitForLine(Process game, Predicate<string> isExpected)
    {
        while (game.StandardOutput.ReadLine() is { } line)
            if (isExpected(line))
                return true;
        return false;
    }

    static void AddRewards(TestServer server)
    {
        using IServiceScope scope = server.Services.CreateScope();
        var inbox = scope.ServiceProvider.GetRequiredService<InboxStore>();
        int owner = scope.ServiceProvider.GetRequiredService<SqliteConnection>().QuerySingle<int>("SELECT max(id) FROM players");
        inbox.AddReward(owner, new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = RewardAmount });
        inbox.AddReward(owner, new RewardCurrency { CurrencyType = CurrencyType.Coins, Amount = 1 });
    }

    /// <summary>Claims rewards until none are left.</summary>
    static void ClaimAll(string data)
    {
        using Play play = GameSetup.StartOnline(data);
        play.Until(static () => Mirevale.Core.Game.IsMenu && Network.ApiClient!.IsFullAccount, within: 20);
        Console.WriteLine("logged in");
        Console.ReadLine();
        InboxManager inbox = InboxManager.Inst;
        play.Wait(inbox.FetchRewards(), within: 20);
        Console.WriteLine(ReadyMessage);
        for (; inbox.UnclaimedRewards.Count > 0; play.Wait(inbox.FetchRewards(), within: 20))
            play.Wait(inbox.Claim([.. inbox.UnclaimedRewards.List], 0.05, static _ => App.Size / 2), within: 20);
        play.Until(static () => EconomyManager.Inst.Get(CurrencyType.Coins).Amount > WelcomeCoins);
        play.Wait(1);
        Console.WriteLine($"{EconomyManager.Inst.Get(CurrencyType.Money).Amount} money, {EconomyManager.Inst.Get(CurrencyType.Coins).Amount} coins");
    }
}
