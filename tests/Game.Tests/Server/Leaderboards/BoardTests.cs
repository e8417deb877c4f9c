using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Server.Leaderboards;
using Mirevale.Server.Players;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;
using Mirevale.Tests.Server.Maps;
using SQLitePCL;

namespace Mirevale.Tests.Server.Leaderboards;

/// <summary>What the server makes of what players gain, and say that they gain.</summary>
public sealed class BoardTests : IDisposable
{
    readonly Wednesday _clock = new();
    readonly TestServer _server;

    public BoardTests() => _server = new(configure: builder => builder.Services.AddSingleton<TimeProvider>(_clock));

    public void Dispose() => _server.Dispose();

    /// <param name="reports">How many he has defeated, as his game says every minute; several at once behind commas.</param>
    [Theory]
    [InlineData("in 500", 0)]
    [InlineData("in 500 530 545", 45)]
    [InlineData("in 0 1000000", 60)]
    [InlineData("in 0 60,0,60,0,60", 60)]
    [InlineData("in 500 530 in 900 910", 40)]              // with another save
    [InlineData("in 100 50 100 51 100 52 53 54", 1)]       // the other computer is still on
    public void What_players_say_counts_as_far_as_it_can_be_true(string reports, long value)
    {
        int player = NewPlayer("en");
        foreach (string report in reports.Split(' '))
        {
            _clock.Now += TimeSpan.FromMinutes(1);
            if (report == "in")
                SignIn(player, "en");
            else
                Post<UpdateStatsResponse>(ApiPaths.StatsUpdate, player, new UpdateStatsRequest { Stats = [.. report.Split(',').Select(static kills => new PlayerStatModel("Kills", long.Parse(kills)))] });
        }
        Assert.Equal(value, Ask(player, new() { Type = LeaderboardType.Kills }).Requestee!.Value);
    }

    [Fact]
    public void Fifty_players_stand_in_order_each_week_and_in_each_language()
    {
        int[] players = [.. Enumerable.Range(0, 50).Select(i => NewPlayer(i % 2 == 0 ? "en" : "de"))];
        using (IServiceScope call = _server.Services.CreateScope())
        {
            var scores = call.ServiceProvider.GetRequiredService<ScoreStore>();
            foreach ((int i, int player) in players.Index())
                scores.Add(LeaderboardType.Coins, player, 100 - i / 2);   // two have the same
            _clock.Now += TimeSpan.FromDays(7);
            scores.Add(LeaderboardType.Coins, players[49], 1);
        }
        LeaderboardGetResponse ever = Ask(players[49], new()), german = Ask(players[49], new() { Lang = "de" }), week = Ask(players[0], new() { Period = LeaderboardPeriod.Week });
        Assert.Equal(players[..20], ever.Players!.Select(static row => row.PlayerId));
        Assert.Equal((48, 87, default), (ever.Requestee!.Rank, ever.Requestee.Value, ever.WeekStart));
        Assert.Equal((players[1], 24), (german.Players![0].PlayerId, german.Requestee!.Rank));
        Assert.Equal((players[49], 1, 0, new DateTime(2030, 6, 10)), (Assert.Single(week.Players!).PlayerId, week.Players![0].Value, week.Requestee!.Value, week.WeekStart));
        Assert.Empty(Ask(players[0], new() { Type = LeaderboardType.Downloads }).Players!);
    }

    [Fact]
    public void Who_is_the_first_of_ten_thousand_is_known_without_counting_them()
    {
        int first = NewPlayer("en"), steps = 0;
        using IServiceScope call = _server.Services.CreateScope();
        var db = call.ServiceProvider.GetRequiredService<SqliteConnection>();
        db.Execute("""
            WITH RECURSIVE others(id) AS (SELECT 1000 UNION ALL SELECT id + 1 FROM others LIMIT 10000) INSERT INTO players (id, role, created) SELECT id, 2, 0 FROM others;
            INSERT INTO scores SELECT 0, 0, id, 1 FROM players WHERE id >= 1000
            """);
        raw.sqlite3_progress_handler(db.Handle, 1, _ => steps++ < 0 ? 1 : 0, null);
        Assert.Equal(0, call.ServiceProvider.GetRequiredService<ScoreStore>().Find(first, new())!.Rank);
        Assert.InRange(steps, 1, 1000);
    }

    [Fact]
    public void Who_has_built_a_map_gains_by_everybody_who_downloads_it()
    {
        int maker = NewPlayer("en"), house;
        using (IServiceScope call = _server.Services.CreateScope())
            house = call.ServiceProvider.GetRequiredService<PlayerStore>().Create(ServerAccount.Provider, []);
        int[] players = [maker, NewPlayer("en"), NewPlayer("de")];
        foreach (int creator in new[] { maker, house })
        {
            using Visitor visitor = Visitor.Player(_server, creator);
            int map = visitor.Publish(MapTests.Map()).MapMetadata!.Id;
            foreach (int player in players.Concat(players))
            {
                using Visitor friend = Visitor.Player(_server, player);
                Assert.Equal(200, friend.Send($"maps/{map}/download", body: null).Status);
            }
        }
        LeaderboardPlayerModel only = Assert.Single(Ask(players[1], new() { Type = LeaderboardType.Downloads }).Players!);
        Assert.Equal((maker, 2), (only.PlayerId, only.Value));
    }

    int NewPlayer(string language)
    {
        int player = TestComputer.CreatePlayer(_server);
        SignIn(player, language);
        return player;
    }

    void SignIn(int player, string language) => Post<AccountLoginResponse>(ApiPaths.AccountLogin, player, new AccountLoginRequest { Language = language });

    LeaderboardGetResponse Ask(int player, LeaderboardArgs args) => Post<LeaderboardGetResponse>(ApiPaths.LeaderboardGet, player, new LeaderboardGetRequest { Args = args });

    T Post<T>(string path, int player, ApiRequestBase request)
    {
        using Visitor visitor = Visitor.Player(_server, player);
        return visitor.Ask<T>(path, request);
    }

    class Wednesday : TimeProvider
    {
        public DateTimeOffset Now = new(2030, 6, 5, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
