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

/// <summary>Ends the game by force, again and again, while it claims what waits in the inbox. In the end each reward must have come, and once.</summary>
class InboxKills : IBench
{
    const int Rounds = 100, Pay = 100, Welcome = GameCommon.CreateAccountCoinsBonus;

    const string Ready = "claims now";

    public string Budget => "no reward lost, none given twice";

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            ClaimAll(data);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("inboxkills").FullName;
        using var server = new TestServer(isPrivate: true, configure: static server => server.Services.AddSingleton<TimeProvider>(new HastyTime()));
        var dice = new Random(1);
        for (int round = 0; round <= Rounds; round++)
        {
            using Process game = GameBeside.Start(this, folder);
            if (!Await(game, static line => line == "logged in"))
                throw new InvalidDataException($"Round {round}: the game has ended. See {folder}");
            Give(server);
            game.StandardInput.WriteLine();
            Await(game, static line => line == Ready);
            if (round < Rounds)
                game.WaitForExit(dice.Next(500));
            else if (!Await(game, static line => line == $"{Pay * (Rounds + 1)} money, {Welcome + Rounds + 1} coins"))
                throw new InvalidDataException($"Not all came, or some twice. See {folder}");
            game.Kill();
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills");
        Directory.Delete(folder, recursive: true);
    }

    static bool Await(Process game, Predicate<string> isIt)
    {
        while (game.StandardOutput.ReadLine() is { } line)
            if (isIt(line))
                return true;
        return false;
    }

    static void Give(TestServer server)
    {
        using IServiceScope scope = server.Services.CreateScope();
        var inbox = scope.ServiceProvider.GetRequiredService<InboxStore>();
        int owner = scope.ServiceProvider.GetRequiredService<SqliteConnection>().QuerySingle<int>("SELECT max(id) FROM players");
        inbox.AddReward(owner, new RewardCurrency { CurrencyType = CurrencyType.Money, Amount = Pay });
        inbox.AddReward(owner, new RewardCurrency { CurrencyType = CurrencyType.Coins, Amount = 1 });
    }

    /// <summary>As often as it takes.</summary>
    static void ClaimAll(string data)
    {
        using Play play = Repository.StartOnline(data);
        play.Until(static () => Mirevale.Core.Game.IsMenu && Network.ApiClient!.IsFullAccount, within: 20);
        Console.WriteLine("logged in");
        Console.ReadLine();
        InboxManager inbox = InboxManager.Inst;
        play.Wait(inbox.FetchRewards(), within: 20);
        Console.WriteLine(Ready);
        for (; inbox.UnclaimedRewards.Count > 0; play.Wait(inbox.FetchRewards(), within: 20))
            play.Wait(inbox.Claim([.. inbox.UnclaimedRewards.List], 0.05, static _ => App.Size / 2), within: 20);
        play.Until(static () => EconomyManager.Inst.Get(CurrencyType.Coins).Amount > Welcome);
        play.Wait(1);
        Console.WriteLine($"{EconomyManager.Inst.Get(CurrencyType.Money).Amount} money, {EconomyManager.Inst.Get(CurrencyType.Coins).Amount} coins");
    }
}
