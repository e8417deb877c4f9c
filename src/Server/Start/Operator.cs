using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Coins;
using Mirevale.Server.House;
using Mirevale.Server.Inbox;
using Mirevale.Server.Leaderboards;
using Mirevale.Server.Maps;
using Mirevale.Server.Players;
using Mirevale.Server.Reports;

namespace Mirevale.Server.Start;

/// <summary>What the host can do from another terminal, also while the server runs. Nobody is an administrator before he says so.</summary>
static class Operator
{
    const int LongestLine = 1000;

    /// <summary>False if this is no such word: then a server is to be started.</summary>
    public static bool TryDo(string[] args)
    {
        switch (args)
        {
            case ["help" or "--help" or "-h", ..]:
                Console.WriteLine(ServerOptions.Usage);
                return true;
            case ["--data", var folder, [not '-', ..] word, .. var rest]:
                return TryDo([word, .. rest, "--data", folder]);
            case ["role", var name, var role, .. var rest] when Enum.TryParse(role, ignoreCase: true, out RoleType type) && type is >= RoleType.Player and <= RoleType.Admin:
                Do(rest, (db, _, _) => db.Execute($"UPDATE players SET role = @type, banned = 0, epoch = {Epochs.Fresh} WHERE id = @player", new { player = Find(db, name), type }));   // the tokens that he has are void
                Console.WriteLine($"{name} is {type} now.");
                return true;
            case ["ban", var name, .. var rest]:
                Do(rest, (db, _, time) => new ReportBook(db, time).Decide(ReportTargetType.Player, Find(db, name), isHidden: true));
                Console.WriteLine($"{name} is banned.");
                return true;
            case ["reward", var name, var reward, var text, .. var rest] when Read(reward) is { } currency:
                Do(rest, (db, letters, _) => letters.Give(Find(db, name), currency, text));
                Console.WriteLine($"{reward}: sent to {name}.");
                return true;
            case ["message", var name, var title, var text, .. var rest]:
                Do(rest, (db, letters, _) => letters.Tell(name == "all" ? null : Find(db, name), title, text, "News"));
                Console.WriteLine($"Sent to {name}.");
                return true;
            case ["videos", "pay", var id, var coins, .. var rest] when int.TryParse(id, out int video) && int.TryParse(coins, out int amount) && amount > 0:
                Do(rest, (db, letters, time) => Pay(db, letters, time, video, amount));
                Console.WriteLine($"Paid {amount} coins.");
                return true;
            case ["videos", .. var rest]:
                Do(rest, static (db, _, _) => List(db));
                return true;
            case ["reports", .. var rest]:
                Do(rest, static (db, _, time) => List(new ReportBook(db, time).Waiting()));
                return true;
            case ["hide" or "show", var what, var id, .. var rest] when Enum.TryParse(what, ignoreCase: true, out ReportTargetType type) && int.TryParse(id, out int number):
                Do(rest, (db, _, time) => Found(new ReportBook(db, time).Decide(type, number, isHidden: args[0] == "hide"), what, number));
                Console.WriteLine($"{type} {id} is {(args[0] == "show" ? "welcome" : type == ReportTargetType.Player ? "banned" : "hidden")}.");
                return true;
            case ["feature", var id, .. var rest] when int.TryParse(id, out int map):
                Do(rest, (db, _, time) => Found(new Featurings(db, time).Recommend(map), "visible map", map));
                Console.WriteLine($"Map {id} is recommended.");
                return true;
            default:
                return false;
        }
    }

    /// <summary>All of it, or nothing.</summary>
    static void Do(string[] rest, Action<SqliteConnection, Letterbox, TimeProvider> what)
    {
        string file = DatabaseFile.In(ServerOptions.Parse(rest).Folder);
        if (!File.Exists(file))
            throw new CannotServe($"There is no server in {Path.GetDirectoryName(file)}.");
        using var db = new SqliteConnection(DatabaseFile.Source(file));
        db.Open();
        using SqliteTransaction whole = db.BeginTransaction();
        TimeProvider time = TimeProvider.System;
        what(db, new(db, new Purse(db, new Scores(db, time), time), time), time);
        whole.Commit();
    }

    static int Find(SqliteConnection db, string name) => db.QuerySingleOrDefault<int?>("SELECT id FROM players WHERE name = @name", new { name }) ?? throw new CannotServe($"Nobody here is called {name}.");

    /// <summary>Such as "50 Money".</summary>
    static RewardCurrency? Read(string reward) =>
        reward.Split(' ') is [var count, var currency] && int.TryParse(count, out int amount) && amount > 0 && Enum.TryParse(currency, ignoreCase: true, out CurrencyType type)
            && type is CurrencyType.Money or CurrencyType.Gems or CurrencyType.Coins
            ? new() { CurrencyType = type, Amount = amount }
            : null;

    static void List(SqliteConnection db)
    {
        List<(int, string?, string)> waiting = [.. db.Query<(int, string?, string)>("SELECT v.id, p.name, v.link FROM videos v JOIN players p ON p.id = v.player WHERE v.paid IS NULL ORDER BY v.id")];
        foreach ((int id, string? name, string link) in waiting)
            Console.WriteLine($"{id}  {name}  {link}");
        if (waiting.Count == 0)
            Console.WriteLine("No video waits.");
    }

    static void Pay(SqliteConnection db, Letterbox letters, TimeProvider time, int video, int amount)
    {
        const string pay = "UPDATE videos SET paid = @now WHERE id = @video AND paid IS NULL RETURNING player, link";
        if (db.QuerySingleOrDefault<(int Player, string Link)?>(pay, new { video, now = time.Now() }) is not var (player, link))
            throw new CannotServe($"No video {video} waits to be paid.");
        letters.Give(player, new RewardCurrency { CurrencyType = CurrencyType.Coins, Amount = amount }, link);
    }

    static void List(List<ReportDto> reports)
    {
        foreach (ReportDto report in reports)
            Console.WriteLine(NetworkUtils.ToOneLine($"{report.TargetType} {report.TargetId}  {report.Author}: {report.Text}  {report.Reasons}  {report.Comment}", LongestLine));   // a stranger's signs could steer the terminal
        if (reports.Count == 0)
            Console.WriteLine("No report waits.");
    }

    static void Found(bool isThere, string what, int number)
    {
        if (!isThere)
            throw new CannotServe($"There is no {what} {number}.");
    }
}
