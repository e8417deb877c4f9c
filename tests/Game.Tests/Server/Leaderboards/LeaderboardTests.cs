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

/// <summary>Tests scores counted by the server and scores reported by the game.</summary>
public sealed class LeaderboardTests : IDisposable
{
    readonly ManualClock _clock = new();
    readonly TestServer _server;

    public LeaderboardTests() => _server = new(configure: builder => builder.Services.AddSingleton<TimeProvider>(_clock));

    public void Dispose() => _server.Dispose();

    /// <param name="reports">The total kills the game reports, one minute apart. Commas separate several in the same report, and "in" is a login.</param>
    [Theory]
    [InlineData("in 500", 0)]
    [InlineData("in 500 530 545", 45)]
    [InlineData("in 0 1000000", 60)]
    [InlineData("in 0 60,0,60,0,60", 60)]
    [InlineData("in 500 530 in 900 910", 40)]              // logs in with another save
    [InlineData("in 100 50 100 51 100 52 53 54", 1)]       // another computer is still playing
    public void Reported_kills_only_count_as_far_as_they_are_plausible(string reports, long value)
    {
        int player = CreatePlayer("en");
        foreach (string report in reports.Split(' '))
        {
            _clock.Now += TimeSpan.FromMinutes(1);
            if (report == "in")
                SignIn(player, "en");
            else
                Post<UpdateStatsResponse>(ApiPaths.StatsUpdate, player, new UpdateStatsRequest { Stats = [.. report.Split(',').Select(static kills => new PlayerStatModel("Kills", long.Parse(kills)))] });
        }
        Assert.Equal(value, GetLeaderboard(player, new() { Type = LeaderboardType.Kills }).Requestee!.Value);
    }

    [Fact]
    public void Leaderboards_are_ranked_per_week_and_language()
    {
        int[] players = [.. Enumerable.Range(0, 50).Select(i => CreatePlayer(i % 2 == 0 ? "en" : "de"))];
        using (IServiceScope scope = _server.Services.CreateScope())
        {
            var scores = scope.ServiceProvider.GetRequiredService<ScoreStore>();
            foreach ((int i, int player) in players.Index())
                scores.Add(LeaderboardType.Coins, player, 100 - i / 2);   // two players share each score
            _clock.Now += TimeSpan.FromDays(7);
            scores.Add(LeaderboardType.Coins, players[49], 1);
        }
        LeaderboardGetResponse allTime = GetLeaderboard(players[49], new()), german = GetLeaderboard(players[49], new() { Lang = "de" }), week = GetLeaderboard(players[0], new() { Period = LeaderboardPeriod.Week });
        Assert.Equal(players[..20], allTime.Players!.Select(static row => row.PlayerId));
        Assert.Equal((48, 87, default), (allTime.Requestee!.Rank, allTime.Requestee.Value, allTime.WeekStart));
        Assert.Equal((players[1], 24), (german.Players![0].PlayerId, german.Requestee!.Rank));
        Assert.Equal((players[49], 1, 0, new DateTime(2030, 6, 10)), (Assert.Single(week.Players!).PlayerId, week.Players![0].Value, week.Requestee!.Value, week.WeekStart));
        Assert.Empty(GetLeaderboard(players[0], new() { Type = LeaderboardType.Downloads }).Players!);
    }

    [Fact]
    public void Finding_the_first_player_does_not_scan_all_scores()
    {
        int firstPlayer = CreatePlayer("en"), steps = 0;
        using IServiceScope scope = _server.Services.CreateScope();
        var db = scope.ServiceProvider.GetRequiredService<SqliteConnection>();
        db.Execute("""
            WITH RECURSIVE others(id) AS (SELECT 1000 UNION ALL SELECT id + 1 FROM others LIMIT 10000) INSERT INTO players (id, role, created) SELECT id, 2, 0 FROM others;
            INSERT INTO scores SELECT 0, 0, id, 1 FROM players WHERE id >= 1000
            """);
        raw.sqlite3_progress_handler(db.Handle, 1, _ => steps++ < 0 ? 1 : 0, null);
        Assert.Equal(0, scope.ServiceProvider.GetRequiredService<ScoreStore>().Find(firstPlayer, new())!.Rank);
        Assert.InRange(steps, 1, 1000);
    }

    [Fact]
    public void Map_creators_score_for_every_player_who_downloads_their_map()
    {
        int mapCreator = CreatePlayer("en"), serverAccount;
        using (IServiceScope scope = _server.Services.CreateScope())
            serverAccount = scope.ServiceProvider.GetRequiredService<PlayerStore>().Create(ServerAccount.Provider, []);
        int[] players = [mapCreator, CreatePlayer("en"), CreatePlayer("de")];
        foreach (int creator in new[] { mapCreator, serverAccount })
        {
            using TestClient client = TestClient.SignIn(_server, creator);
            int map = client.Publish(MapTests.CreatePackage()).MapMetadata!.Id;
            foreach (int player in players.Concat(players))
            {
                using TestClient downloader = TestClient.SignIn(_server, player);
                Assert.Equal(200, downloader.Send($"maps/{map}/download", body: null).Status);
            }
        }
        LeaderboardPlayerModel entry = Assert.Single(GetLeaderboard(players[1], new() { Type = LeaderboardType.Downloads }).Players!);
        Assert.Equal((mapCreator, 2), (entry.PlayerId, entry.Value));
    }

    int CreatePlayer(string language)
    {
        int player = TestComputer.CreatePlayer(_server);
        SignIn(player, language);
        return player;
    }

    void SignIn(int player, string language) => Post<AccountLoginResponse>(ApiPaths.AccountLogin, player, new AccountLoginRequest { Language = language });

    LeaderboardGetResponse GetLeaderboard(int player, LeaderboardArgs args) => Post<LeaderboardGetResponse>(ApiPaths.LeaderboardGet, player, new LeaderboardGetRequest { Args = args });

    T Post<T>(string path, int player, ApiRequestBase request)
    {
        using TestClient client = TestClient.SignIn(_server, player);
        return client.Post<T>(path, request);
    }

    class ManualClock : TimeProvider
    {
        public DateTimeOffset Now = new(2030, 6, 5, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
