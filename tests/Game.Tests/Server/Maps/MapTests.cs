using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Mirevale.Server.Core;
using Mirevale.Server.Maps;
using Mirevale.Services.Links;
using Mirevale.Tests.Maps.Storage;
using Mirevale.Tests.Online;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static Tolvar.Shared.PublishMapResponse;

namespace Mirevale.Tests.Server.Maps;

public sealed class MapTests : IDisposable
{
    static readonly byte[] Picture = new Texture(64, 36).EncodeJpeg(80);

    readonly ServerTime _time = new();
    readonly TestServer _server;
    readonly Visitor _anna, _ben;

    public MapTests()
    {
        _server = new(configure: _time.Use);
        (_anna, _ben) = (Visitor.Player(_server), Visitor.Player(_server));
    }

    public void Dispose()
    {
        _anna.Dispose();
        _ben.Dispose();
        _server.Dispose();
    }

    internal static byte[] Map(Action<MetaModel>? change = null, params (string Name, byte[] Bytes)[] others)
    {
        var meta = new MetaModel { FileId = Guid.NewGuid(), Name = "A map" };
        change?.Invoke(meta);
        OrderedDictionary<string, byte[]> files = TestPackages.Files();
        files[MapFiles.Meta] = MapFiles.Write(meta);
        foreach ((string name, byte[] bytes) in others)
            files[name] = bytes;
        return MapPackage.Pack(files);
    }

    static readonly Dictionary<string, (Func<byte[]> Package, Outcome Outcome)> Refused = new()
    {
        { "nothing", (() => [], Outcome.FileIsEmpty) },
        { "11 MB", (() => new byte[11 << 20], Outcome.FileIsTooBig) },
        { "no map", (() => new byte[1000], Outcome.FailedToParseMapFile) },
        { "a bomb", (() => Map(null, ("bomb", new byte[40 << 20])), Outcome.FailedToParseMapFile) },
        { "no content", (() => Map(null, (MapFiles.Content, [])), Outcome.FailedToParseMapFile) },
        { "41 letters", (() => Map(static map => map.Name = new('a', 41)), Outcome.MetadataIsIncorrect) },
        { "no name", (() => Map(static map => map.Name = ""), Outcome.MetadataIsIncorrect) },
        { "an unseen name", (() => Map(static map => map.Name = "\u202E  "), Outcome.MetadataIsIncorrect) },
        { "rich text", (() => Map(static map => map.Name = "<size=500>"), Outcome.MetadataIsIncorrect) },
        { "101 letters", (() => Map(static map => map.Description = new('a', 101)), Outcome.MetadataIsIncorrect) },
        { "1001 coins", (() => Map(static map => map.PublishingPrice = 1001), Outcome.MetadataIsIncorrect) },
        { "a debt", (() => Map(static map => map.PublishingPrice = -1), Outcome.MetadataIsIncorrect) },
        { "a fourth tag", (() => Map(static map => map.Tags = ["a", "b", "c", "d"]), Outcome.MetadataIsIncorrect) },
        { "another site", (() => Map(static map => map.YouTubeUrl = "https://example.org/video"), Outcome.YouTubeLinkFailedToVerify) },
    };

    [Fact]
    public void What_is_refused_costs_nothing()
    {
        foreach ((string what, (Func<byte[]> package, Outcome outcome)) in Refused)
            Assert.Equal((what, outcome), (what, _anna.Publish(package()).Type));
        byte[] map = Map();
        Assert.Equal([Outcome.Success, Outcome.MapWithThisIdAlreadyExists], [_anna.Publish(map).Type, _ben.Publish(map).Type]);
        Assert.Equal([Outcome.Success, Outcome.Success, Outcome.Success, Outcome.Success, Outcome.TooManyPublishMapRequests], Enumerable.Range(0, 5).Select(_ => _anna.Publish(Map()).Type));
        _time.Ahead += TimeSpan.FromDays(1);
        Assert.Equal(Outcome.Success, _anna.Publish(Map()).Type);
        Assert.Equal(6, _ben.Ask<ListMapsResponse>(ApiPaths.MapsList).PageData!.TotalResults);
    }

    [Fact]
    public void A_map_goes_on_with_nothing_but_what_it_needs()
    {
        byte[] hidden = [.. Picture, .. "a virus"u8];
        MapDto map = _anna.Publish(Map(static meta => (meta.Name, meta.YouTubeUrl) = ("Über den Fluß", "https://youtu.be/abcdefghijk?" + new string('x', 100_000)),
            (MapFiles.Icon, hidden), (MapFiles.Screenshot(2), hidden), (MapFiles.Screenshot(0), "no picture"u8.ToArray()), ("evil.exe", hidden))).MapMetadata!;
        Assert.Equal(("Über den Fluß", "https://www.youtube.com/watch?v=abcdefghijk", _anna.Id, 1), (map.Name, map.YouTubeUrl, map.Creator!.Id, map.Screenshots!.Count));

        (int status, string answer) = _ben.Send($"maps/{map.Id}/download", body: null);
        Assert.Equal(200, status);
        string address = JsonConvert.DeserializeObject<DownloadMapResponse>(answer)!.PresignedURL!;
        Assert.Equal(404, _ben.Send(address.Replace("/maps/package", "/files"), body: null).Status);   // among the saves it opens nothing
        Dictionary<string, byte[]> files = MapPackage.Unpack(_ben.Load(address));
        Assert.Equal(8, files.Count);
        Assert.All(files.Values, static bytes => Assert.Equal(-1, bytes.AsSpan().IndexOf("virus"u8)));
        MetaModel meta = MapPackage.ReadMeta(files);
        Assert.Equal((map.FileId, map.Id, _anna.Id, true, false), (meta.FileId, meta.OnlineId, meta.CreatorId, meta.IsPublished, meta.CanEdit));
        foreach (ImageData picture in map.Screenshots.Append(map.PreviewImage!))
            Assert.Equal(64, Texture.Decode(_ben.Load(picture.Path))!.Width);
    }

    /// <summary>A vote weighs little while there are few.</summary>
    [Fact]
    public void Lists_show_the_best_first()
    {
        int[] maps = [.. Enumerable.Range(0, 4).Select(i => _anna.Publish(Map(meta => (meta.Name, meta.Tags, meta.Lang) = ($"Map {i}", i == 3 ? ["Race"] : [], i < 3 ? "de" : "en"))).MapMetadata!.Id)];
        using Visitor carl = Visitor.Player(_server);
        Vote(carl, maps[1], 1);
        Vote(carl, maps[2], 5);
        _time.Ahead += TimeSpan.FromDays(40);
        maps = [.. maps, _ben.Publish(Map(static meta => meta.Name = "Brücke")).MapMetadata!.Id];
        Vote(_anna, maps[4], 4);
        Vote(_ben, maps[0], 3);
        Vote(carl, maps[0], 3);
        Assert.Equal(200, _anna.Send($"maps/{maps[3]}/download", body: null).Status);   // her own, which doesn't count

        Assert.Equal([2, 4, 3, 0, 1], List(MapRankingType.BestAll));
        Assert.Equal([4, 1, 2, 3, 0], List(MapRankingType.BestWeek));
        Assert.Equal([0, 4, 2, 3, 1], List(MapRankingType.Trending));
        Assert.Equal([4, 3, 2, 1, 0], List(MapRankingType.Recent));
        Assert.Equal([4], List(MapRankingType.Search, new()));
        Assert.Equal([4], Search(static args => args.SearchString = "BRÜ "));
        Assert.Equal([3], Search(static args => args.Tags = ["Race"]));
        Assert.Equal([2, 0, 1], Search(static args => args.Lang = "de"));
        Assert.Equal([2, 3, 0, 1], Search(args => args.CreatorId = _anna.Id));
        Assert.Equal([0, 1, 2, 4, 3], Search(static args => args.Sort = MapSortStrategy.DownloadCount));
        Assert.Equal([4, 0], List(MapRankingType.Owned));
        Assert.Equal([MapFeatureType.Daily, .. Enumerable.Repeat(MapFeatureType.Weekly, 4)], _ben.Ask<FeaturedMapsResponse>(ApiPaths.MapsFeatured).Featurings!.Select(static each => each.Type));

        void Vote(Visitor who, int map, int stars)
        {
            Assert.Equal(200, who.Send($"maps/{map}/download", body: null).Status);
            Assert.Equal(RateMapResponse.Outcome.Success, who.Ask<RateMapResponse>(ApiPaths.MapsRate, new RateMapRequest { MapId = map, Rating = stars }).Type);
        }

        IEnumerable<int> Search(Action<MapSearchArgs> set)
        {
            var args = new MapSearchArgs { SearchPeriod = SearchPeriod.All };
            set(args);
            return List(MapRankingType.Search, args);
        }

        IEnumerable<int> List(MapRankingType ranking, MapSearchArgs? args = null) =>
            _ben.Ask<ListMapsResponse>(ApiPaths.MapsList, new ListMapsRequest { RankingPreset = ranking, SearchArgs = args }).Maps!.Select(map => Array.IndexOf(maps, map.Id));
    }

    [Fact]
    public void Maps_take_turns_as_those_of_a_day_and_of_a_week()
    {
        for (int map = 0; map < 12; map++, _time.Ahead += TimeSpan.FromHours(12))
            _anna.Publish(Map());
        List<int> days = [];
        Dictionary<int, List<int>> weeks = [];
        for (int day = 0; day < 35; day++, _time.Ahead += TimeSpan.FromDays(1))
        {
            ILookup<MapFeatureType, int> maps = _ben.Ask<FeaturedMapsResponse>(ApiPaths.MapsFeatured).Featurings!.ToLookup(static each => each.Type, static each => each.Map!.Id);
            days.AddRange(maps[MapFeatureType.Daily]);
            weeks[_time.GetWeek()] = [.. maps[MapFeatureType.Weekly]];
        }
        Assert.All(weeks.Values.Zip(weeks.Values.Skip(1)), static both => Assert.Empty(both.First.Intersect(both.Second)));
        Assert.All(Enumerable.Range(0, days.Count - 6), first => Assert.Distinct(days.Skip(first).Take(7)));
    }

    /// <summary>The list with which the workshop opens would take longer from month to month.</summary>
    [Theory]
    [InlineData(MapRankingType.Trending)]
    [InlineData(MapRankingType.BestWeek)]
    public void What_is_liked_this_week_is_found_without_all_former_downloads(MapRankingType ranking)
    {
        var query = MapQuery.Create(ranking, new(), TimeProvider.System);
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open();
        Assert.Contains(db.Query<(int, int, int, string Step)>($"EXPLAIN QUERY PLAN SELECT * FROM maps m {query.Join}", query.AddValues(new())), static each => each.Step.StartsWith("SEARCH owned"));
    }

    [Fact]
    public void Who_asks_for_more_pages_gets_the_last()
    {
        Assert.Equal((0, 0, -1, 0), Page(3));
        for (int i = 0; i < 16; i++)
        {
            Assert.Equal(Outcome.Success, _anna.Publish(Map()).Type);
            _time.Ahead += TimeSpan.FromHours(12);
        }
        Assert.Equal([(16, 0, 14, 0), (16, 15, 15, 1), (16, 15, 15, 1), (16, 0, 14, 0)], new[] { 0, 1, 2, -1 }.Select(Page));

        (int, int, int, int) Page(int page)
        {
            SearchMapsPageData data = _ben.Ask<ListMapsResponse>(ApiPaths.MapsList, new ListMapsRequest { RankingPreset = MapRankingType.Recent, Page = page }).PageData!;
            return (data.TotalResults, data.StartIndex, data.EndIndex, data.PageIndex);
        }
    }

    [Fact]
    public void A_map_with_a_price_pays_its_maker()
    {
        MapDto map = _anna.Publish(Map(static meta => meta.PublishingPrice = 9)).MapMetadata!, dear = _anna.Publish(Map(static meta => meta.PublishingPrice = 11)).MapMetadata!;
        Assert.Equal((DownloadMapResponse.Outcome.MapIsNotOwned, RateMapResponse.Outcome.DoesNotOwnMap), (Download(_ben), Rate(_ben)));
        Assert.Equal(PurchaseStoreItemResponse.Outcome.NotEnoughCurrency, Buy(dear).Type);
        Assert.Equal(PurchaseStoreItemResponse.Outcome.ItemNotFound, Buy(new() { StoreItem = new() }).Type);
        PurchaseStoreItemResponse bought = Buy(map, "a key");
        Assert.Equal((PurchaseStoreItemResponse.Outcome.Success, 1), (bought.Type, bought.NewCoinsAmount));
        Assert.Equal(PurchaseStoreItemResponse.Outcome.Success, Buy(map, "a key").Type);
        Assert.Equal(PurchaseStoreItemResponse.Outcome.AlreadyOwned, Buy(map).Type);
        Assert.Equal((1, 17), (Coins(_ben), Coins(_anna)));
        Assert.Equal((DownloadMapResponse.Outcome.Success, DownloadMapResponse.Outcome.Success), (Download(_ben), Download(_anna)));
        Assert.Equal([RateMapResponse.Outcome.Success, RateMapResponse.Outcome.AlreadyRated, RateMapResponse.Outcome.SelfReview], [Rate(_ben), Rate(_ben), Rate(_anna)]);

        PurchaseStoreItemResponse Buy(MapDto which, string key = "") => _ben.Ask<PurchaseStoreItemResponse>(ApiPaths.StorePurchase, new PurchaseStoreItemRequest { StoreItemId = which.StoreItem!.StoreItemId }, key);
        RateMapResponse.Outcome Rate(Visitor who) => who.Ask<RateMapResponse>(ApiPaths.MapsRate, new RateMapRequest { MapId = map.Id, Rating = 4 }).Type;
        DownloadMapResponse.Outcome Download(Visitor who) => JsonConvert.DeserializeObject<DownloadMapResponse>(who.Send($"maps/{map.Id}/download", body: null).Text)!.Type;
        static long Coins(Visitor who) => who.Ask<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { Args = GetPlayerDataArgs.All }).Player!.Progress!.Stats.Find(static stat => stat.Id == PlayerStats.Coins)!.Value;
    }

    [Fact]
    public void A_server_without_room_for_its_maps_serves_all_the_same()
    {
        using var server = new TestServer(hasMaps: true, files: ("Maps", "no folder"));
        TestServer.RunOnOwnThread(() => server.Services.GetServices<IHostedService>().OfType<BuiltInMapPublisher>().Single().ExecuteTask!);
        using var nobody = new Visitor(server);
        Assert.Equal((200, "ok"), nobody.Send("health", body: null));
    }

    /// <summary>In the language of who asks, and as somebody else's.</summary>
    [Fact]
    public async Task Every_server_comes_with_maps()
    {
        using var server = new TestServer(isPrivate: true, hasMaps: true);
        using var nobody = new Visitor(server);
        using var owner = new Visitor(server, nobody.Ask<AuthResponse_Guest>(ApiPaths.AuthGuest).Token);
        owner.Headers.Add("Accept-Language", "de");
        Assert.True(SpinWait.SpinUntil(() => List("").Count == BuiltInMap.All.Count(), TimeSpan.FromSeconds(30)));
        Assert.Equal(BuiltInMap.All.Select(static map => map.GetText("de").Name), List("").Select(static map => map.Name));
        Assert.Equal([BuiltInMap.All.First().GetText("de").Name], List("long way down").Select(static map => map.Name));
        Assert.Equal(BuiltInMap.All.Count(), List("", language: "de").Count);
        Assert.All(List(""), static map => Assert.Equal((GameCommon.GameNameShort, 3, false), (map.Creator!.Username, map.Screenshots!.Count, map.IsOwnedByCurrentPlayer)));
        string todays = BuiltInMap.All.Single(static map => map.Features.Contains(MapFeatureType.Daily)).GetText("de").Name;
        Assert.Equal(todays, owner.Ask<FeaturedMapsResponse>(ApiPaths.MapsFeatured).Featurings!.Single(static each => each.Type == MapFeatureType.Daily).Map!.Name);
        JToken page = nobody.Ask<JObject>("news", new NewsRequestPayload { language = "de" }).SelectToken("News[0]")!;
        Assert.Equal($"Karte des Tages: {todays}", $"{page["Title"]}");
        Assert.Equal(todays, List("").Single(map => map.Id == ServerLink.Parse($"{page.SelectToken("Blocks[0].Element.Link")}")!.Id).Name);

        MapStorage shelf = server.Services.GetRequiredService<MapStorage>();
        (string former, string changed) = (shelf.GetPackagePath(1), shelf.GetPackagePath(2));
        byte[] newest = File.ReadAllBytes(former);
        Write(former, editedAfter: TimeSpan.Zero);
        Write(changed, editedAfter: TimeSpan.FromHours(1));
        byte[] built = File.ReadAllBytes(changed);
        await server.Services.GetServices<IHostedService>().OfType<BuiltInMapPublisher>().Single().StartAsync(default);
        Assert.True(SpinWait.SpinUntil(() => ContentOf(former).SequenceEqual(MapPackage.Unpack(newest)[MapFiles.Content]), TimeSpan.FromSeconds(30)));
        Assert.Equal(built, File.ReadAllBytes(changed));

        static byte[] ContentOf(string package)
        {
            try
            {
                return MapPackage.Unpack(File.ReadAllBytes(package))[MapFiles.Content];
            }
            catch (IOException)   // it is just being written
            {
                return [];
            }
        }

        static void Write(string package, TimeSpan editedAfter)
        {
            Dictionary<string, byte[]> files = MapPackage.Unpack(File.ReadAllBytes(package));
            MetaModel meta = MapPackage.ReadMeta(files);
            meta.LastEditDate = meta.CreationDate + editedAfter;
            (files[MapFiles.Meta], files[MapFiles.Content]) = (MapFiles.Write(meta), TagUtils.ToBytes(new(), compress: false));
            File.WriteAllBytes(package, MapPackage.Pack(files));
        }

        List<MapDto> List(string words, string? language = null) => owner.Ask<ListMapsResponse>(ApiPaths.MapsList, new ListMapsRequest { SearchArgs = new() { SearchString = words, Lang = language } }).Maps!;
    }
}
