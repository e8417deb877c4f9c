using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.Core;
using Mirevale.Server.Inbox;
using Mirevale.Server.Leaderboards;
using Mirevale.Server.Maps;
using Mirevale.Server.Players;
using Mirevale.Server.Reports;

namespace Mirevale.Server.Start;

/// <summary>Runs the host's commands from another terminal, even while the server is running. There are no administrators until the host appoints one.</summary>
static class HostCommands
{
    const int MaxLineLength = 1000;

    /// <summary>Runs a command. Returns false if the arguments are options for starting a server instead.</summary>
    public static bool TryRun(string[] args)
    {
        switch (args)
        {
            case ["help" or "--help" or "-h", ..]:
                Console.WriteLine(ServerOptions.Usage);
                return true;
            case ["--data", var folder, [not '-', ..] word, .. var options]:
                return TryRun([word, .. options, "--data", folder]);
            case ["role", var name, var role, .. var options] when Enum.TryParse(role, ignoreCase: true, out RoleType type) && type is >= RoleType.Player and <= RoleType.Admin:
                RunInTransaction(options, (db, _, _) => db.Execute($"UPDATE players SET role = @type, banned = 0, epoch = {SessionValidator.NewEpoch} WHERE id = @player", new { player = FindPlayer(db, name), type }));   // voids existing tokens
                Console.WriteLine($"{name} now has the role {type}.");
                return true;
            case ["ban", var name, .. var options]:
                RunInTransaction(options, (db, _, time) => new ReportStore(db, time).Resolve(ReportTargetType.Player, FindPlayer(db, name), isHidden: true));
                Console.WriteLine($"{name} is banned.");
                return true;
            case ["reward", var name, var reward, var text, .. var options] when ParseReward(reward) is { } currency:
                RunInTransaction(options, (db, inbox, _) => inbox.AddReward(FindPlayer(db, name), currency, text));
                Console.WriteLine($"Sent {reward} to {name}.");
                return true;
            case ["message", var name, var title, var text, .. var options]:
                RunInTransaction(options, (db, inbox, _) => inbox.AddMessage(name == "all" ? null : FindPlayer(db, name), title, text, "News"));
                Console.WriteLine($"Sent to {name}.");
                return true;
            case ["videos", "pay", var id, var coins, .. var options] when int.TryParse(id, out int video) && int.TryParse(coins, out int amount) && amount > 0:
                RunInTransaction(options, (db, inbox, time) => PayForVideo(db, inbox, time, video, amount));
                Console.WriteLine($"Paid {amount} coins.");
                return true;
            case ["videos", .. var options]:
                RunInTransaction(options, static (db, _, _) => PrintPending(db));
                return true;
            case ["reports", .. var options]:
                RunInTransaction(options, static (db, _, time) => PrintPending(new ReportStore(db, time).GetPending()));
                return true;
            case ["hide" or "show", var targetKind, var id, .. var options] when Enum.TryParse(targetKind, ignoreCase: true, out ReportTargetType type) && int.TryParse(id, out int number):
                RunInTransaction(options, (db, _, time) => CheckFound(new ReportStore(db, time).Resolve(type, number, isHidden: args[0] == "hide"), targetKind, number));
                Console.WriteLine($"{type} {id} is {(args[0] == "show" ? "allowed again" : type == ReportTargetType.Player ? "banned" : "hidden")}.");
                return true;
            case ["feature", var id, .. var options] when int.TryParse(id, out int map):
                RunInTransaction(options, (db, _, time) => CheckFound(new FeaturedMaps(db, time).Recommend(map), "visible map", map));
                Console.WriteLine($"Map {id} is now recommended.");
                return true;
            default:
                return false;
        }
    }

    static void RunInTransaction(string[] options, Action<SqliteConnection, InboxStore, TimeProvider> command)
    {
        string file = DatabaseFile.GetPath(ServerOptions.Parse(options).Folder);
        if (!File.Exists(file))
            throw new HostException($"There is no server in {Path.GetDirectoryName(file)}. If yours has another folder, add --data and its path.");
        using var db = new SqliteConnection(DatabaseFile.GetConnectionString(file));
        db.Open();
        using SqliteTransaction transaction = db.BeginTransaction();
        TimeProvider time = TimeProvider.System;
        command(db, new(db, new CoinLedger(db, new ScoreStore(db, time), time), time), time);
        transaction.Commit();
    }

    static int FindPlayer(SqliteConnection db, string name) => db.QuerySingleOrDefault<int?>("SELECT id FROM players WHERE name = @name", new { name }) ?? throw new HostException($"There is no player called {name}.");

    /// <summary>Parses a reward such as "50 Money".</summary>
    static RewardCurrency? ParseReward(string reward) =>
        reward.Split(' ') is [var count, var currency] && int.TryParse(count, out int amount) && amount > 0 && Enum.TryParse(currency, ignoreCase: true, out CurrencyType type)
            && type is CurrencyType.Money or CurrencyType.Gems or CurrencyType.Coins
            ? new() { CurrencyType = type, Amount = amount }
            : null;

    static void PrintPending(SqliteConnection db)
    {
        List<(int, string?, string)> unpaidVideos = [.. db.Query<(int, string?, string)>("SELECT v.id, p.name, v.link FROM videos v JOIN players p ON p.id = v.player WHERE v.paid IS NULL ORDER BY v.id")];
        foreach ((int id, string? name, string link) in unpaidVideos)
            Console.WriteLine($"{id}  {name}  {link}");
        if (unpaidVideos.Count == 0)
            Console.WriteLine("There are no unpaid videos.");
    }

    static void PayForVideo(SqliteConnection db, InboxStore inbox, TimeProvider time, int video, int amount)
    {
        const string markPaidQuery = "UPDATE videos SET paid = @now WHERE id = @video AND paid IS NULL RETURNING player, link";
        if (db.QuerySingleOrDefault<(int Player, string Link)?>(markPaidQuery, new { video, now = time.GetUnixTime() }) is not var (player, link))
            throw new HostException($"There is no unpaid video {video}.");
        inbox.AddReward(player, new RewardCurrency { CurrencyType = CurrencyType.Coins, Amount = amount }, link);
    }

    static void PrintPending(List<ReportDto> reports)
    {
        foreach (ReportDto report in reports)
            Console.WriteLine(NetworkUtils.ToOneLine($"{report.TargetType} {report.TargetId}  {report.Author}: {report.Text}  {report.Reasons}  {report.Comment}", MaxLineLength));   // strip control characters: players' texts could manipulate the terminal
        if (reports.Count == 0)
            Console.WriteLine("There are no open reports.");
    }

    static void CheckFound(bool isFound, string targetKind, int number)
    {
        if (!isFound)
            throw new HostException($"There is no {targetKind} {number}.");
    }
}
