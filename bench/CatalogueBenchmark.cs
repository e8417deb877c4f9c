using System.Net.Http.Headers;
using System.Text;
using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Server.Core;
using Mirevale.Server.Players;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;
using Newtonsoft.Json;

namespace Bench;

/// <summary>Measures how fast the server lists and searches 10,000 maps with ratings and comments.</summary>
class CatalogueBenchmark : IBenchmark
{
    const int Maps = 10_000, Players = 300, Repetitions = 50;

    public string Budget => "50 ms per page, 200 ms per search";

    public void Run()
    {
        using var server = new TestServer(isPrivate: true);
        int[] players = [.. Enumerable.Range(0, Players).Select(_ => TestComputer.CreatePlayer(server))];
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
            FillDatabase(db, players[0], server.Services.GetRequiredService<TimeProvider>().GetUnixTime());
        using IServiceScope scope = server.Services.CreateScope();
        string token = scope.ServiceProvider.GetRequiredService<PlayerStore>().SignIn(new AuthResponse(), players[^1], server.Services.GetRequiredService<Tokens>()).Token!;
        using var http = new HttpClient { BaseAddress = new(server.Address + "/"), DefaultRequestHeaders = { Authorization = new AuthenticationHeaderValue("Bearer", token) } };
        foreach (MapRankingType ranking in Enum.GetValues<MapRankingType>().Except([MapRankingType.None, MapRankingType.Search]))
            Print($"page of the ranking {ranking}", ApiPaths.MapsList, new ListMapsRequest { RankingPreset = ranking, Page = 3 });
        Print("search with results", ApiPaths.MapsList, new ListMapsRequest { SearchArgs = new() { SearchPeriod = SearchPeriod.All, SearchString = "map 77" } });
        Print("search without results", ApiPaths.MapsList, new ListMapsRequest { SearchArgs = new() { SearchPeriod = SearchPeriod.All, SearchString = "nowhere", Tags = ["Race"] } });
        Print("featured maps", ApiPaths.MapsFeatured, new FeaturedMapsRequest());

        void Print(string label, string path, object request) => Measurement.Print(label, Repetitions, () =>
        {
            using HttpResponseMessage response = http.Send(new(HttpMethod.Post, path) { Content = new StringContent(JsonConvert.SerializeObject(request), Encoding.UTF8, "application/json") });
            response.EnsureSuccessStatusCode();
            response.Content.ReadAsStream().CopyTo(Stream.Null);
        });
    }

    static void FillDatabase(SqliteConnection db, int firstPlayer, long now) => db.Execute("""
        CREATE TEMP TABLE n AS WITH RECURSIVE n(i) AS (SELECT 0 UNION ALL SELECT i + 1 FROM n WHERE i < 10 * @Maps - 1) SELECT i FROM n;
        INSERT INTO maps (id, file, creator, created, name, description, words, tags, language, size, pictures, icon, price)
            SELECT i + 1, printf('00000000-0000-0000-0000-%012d', i + 1), @firstPlayer + i % @Players, @now - i * 60000, 'Map ' || i, 'How do you get up there?', 'map ' || i || ' how do you get up there?',
            CASE i % 5 WHEN 0 THEN '["Race"]' ELSE '[]' END, CASE i % 3 WHEN 0 THEN 'de' ELSE 'en' END, 100000, 3, 1, 0 FROM n WHERE i < @Maps;
        INSERT INTO owned SELECT @firstPlayer + i % @Players, 1 + i * i % @Maps, @now - i * 10000, @now - i * 10000, 1 + i % 5 FROM n WHERE true ON CONFLICT DO NOTHING;
        UPDATE maps SET (ratings, stars, downloads) = (SELECT count(*), coalesce(sum(rating), 0), count(*) FROM owned WHERE map = maps.id);
        INSERT INTO comments (map, player, time, text) SELECT 1 + i * i % @Maps, @firstPlayer + i % @Players, @now, 'Once more!' FROM n WHERE i % 5 = 0;
        """, new { firstPlayer, now, Maps, Players });
}
