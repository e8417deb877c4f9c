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

    readonly TestClock _clock = new();
    readonly TestServer _server;
    readonly TestClient _anna, _ben;

    public MapTests()
    {
        _server = new(configure: _clock.AddTo);
        (_anna, _ben) = (TestClient.SignIn(_server), TestClient.SignIn(_server));
    }

    public void Dispose()
    {
        _anna.Dispose();
        _ben.Dispose();
        _server.Dispose();
    }

    internal static byte[] CreatePackage(Action<MetaModel>? configure = null, params (string Name, byte[] Bytes)[] extraFiles)
    {
        var meta = new MetaModel { FileId = Guid.NewGuid(), Name = "A map" };
        configure?.Invoke(meta);
        OrderedDictionary<string, byte[]> files = TestPackages.CreateFiles();
        files[MapFiles.Meta] = MapFiles.Write(meta);
        foreach ((string name, byte[] bytes) in extraFiles)
            files[name] = bytes;
        return MapPackage.Pack(files);
    }

    static readonly Dictionary<string, (Func<byte[]> Package, Outcome Outcome)> InvalidPackages = new()
    {
        { "nothing", (() => [], Outcome.FileIsEmpty) },
        { "11 MB", (() => new byte[11 << 20], Outcome.FileIsTooBig) },
        { "not a map", (() => new byte[1000], Outcome.FailedToParseMapFile) },
        { "a bomb", (() => CreatePackage(null, ("bomb", new byte[40 << 20])), Outcome.FailedToParseMapFile) },
        { "no content", (() => CreatePackage(null, (MapFiles.Content, [])), Outcome.FailedToParseMapFile) },
        { "41 letters", (() => CreatePackage(static map => map.Name = new('a', 41)), Outcome.MetadataIsIncorrect) },
        { "no name", (() => CreatePackage(static map => map.Name = ""), Outcome.MetadataIsIncorrect) },
        { "an invisible name", (() => CreatePackage(static map => map.Name = "\u202E  "), Outcome.MetadataIsIncorrect) },
        { "rich text", (() => CreatePackage(static map => map.Name = "<size=500>"), Outcome.MetadataIsIncorrect) },
        { "101 letters", (() => CreatePackage(static map => map.Description = new('a', 101)), Outcome.MetadataIsIncorrect) },
        { "1001 coins", (() => CreatePackage(static map => map.PublishingPrice = 1001), Outcome.MetadataIsIncorrect) },
        { "a negative price", (() => CreatePackage(static map => map.PublishingPrice = -1), Outcome.MetadataIsIncorrect) },
        { "a fourth tag", (() => CreatePackage(static map => map.Tags = ["a", "b", "c", "d"]), Outcome.MetadataIsIncorrect) },
        { "a video on another site", (() => CreatePackage(static map => map.YouTubeUrl = "https://example.org/video"), Outcome.YouTubeLinkFailedToVerify) },
    };

    [Fact]
    public void Rejected_maps_do_not_count_towards_the_daily_limit()
    {
        foreach ((string description, (Func<byte[]> package, Outcome outcome)) in InvalidPackages)
            Assert.Equal((description, outcome), (description, _anna.Publish(package()).Type));
        byte[] map = CreatePackage();
        Assert.Equal([Outcome.Success, Outcome.MapWithThisIdAlreadyExists], [_anna.Publish(map).Type, _ben.Publish(map).Type]);
        Assert.Equal([Outcome.Success, Outcome.Success, Outcome.Success, Outcome.Success, Outcome.TooManyPublishMapRequests], Enumerable.Range(0, 5).Select(_ => _anna.Publish(CreatePackage()).Type));
        _clock.Offset += TimeSpan.FromDays(1);
        Assert.Equal(Outcome.Success, _anna.Publish(CreatePackage()).Type);
        Assert.Equal(6, _ben.Post<ListMapsResponse>(ApiPaths.MapsList).PageData!.TotalResults);
    }

    [Fact]
    public void Published_maps_only_contain_the_files_they_need()
    {
        byte[] pictureWithVirus = [.. Picture, .. "a virus"u8];
        MapDto map = _anna.Publish(CreatePackage(static meta => (meta.Name, meta.YouTubeUrl) = ("Über den Fluß", "https://youtu.be/abcdefghijk?" + new string('x', 100_000)),
            (MapFiles.Icon, pictureWithVirus), (MapFiles.GetScreenshotName(2), pictureWithVirus), (MapFiles.GetScreenshotName(0), "no picture"u8.ToArray()), ("evil.exe", pictureWithVirus))).MapMetadata!;
        Assert.Equal(("Über den Fluß", "https://www.youtube.com/watch?v=abcdefghijk", _anna.Id, 1), (map.Name, map.YouTubeUrl, map.Creator!.Id, map.Screenshots!.Count));

        (int status, string response) = _ben.Send($"maps/{map.Id}/download", body: null);
        Assert.Equal(200, status);
        string address = JsonConvert.DeserializeObject<DownloadMapResponse>(response)!.PresignedURL!;
        Assert.Equal(404, _ben.Send(address.Replace("/maps/package", "/files"), body: null).Status);   // the address of a map must not give access to save files
        Dictionary<string, byte[]> files = MapPackage.Unpack(_ben.Download(address));
        Assert.Equal(8, files.Count);
        Assert.All(files.Values, static bytes => Assert.Equal(-1, bytes.AsSpan().IndexOf("virus"u8)));
        MetaModel meta = MapPackage.ReadMeta(files);
        Assert.Equal((map.FileId, map.Id, _anna.Id, true, false), (meta.FileId, meta.OnlineId, meta.CreatorId, meta.IsPublished, meta.CanEdit));
        foreach (ImageData picture in map.Screenshots.Append(map.PreviewImage!))
            Assert.Equal(64, Texture.Decode(_ben.Download(picture.Path))!.Width);
    }

    /// <summary>A map's ratings have little weight while there are only a few.</summary>
    [Fact]
    public void Map_lists_are_sorted_by_ranking()
    {
        int[] maps = [.. Enumerable.Range(0, 4).Select(i => _anna.Publish(CreatePackage(meta => (meta.Name, meta.Tags, meta.Lang) = ($"Map {i}", i == 3 ? ["Race"] : [], i < 3 ? "de" : "en"))).MapMetadata!.Id)];
        using TestClient carl = TestClient.SignIn(_server);
        Vote(carl, maps[1], 1);
        Vote(carl, maps[2], 5);
        _clock.Offset += TimeSpan.FromDays(40);
        maps = [.. maps, _ben.Publish(CreatePackage(static meta => meta.Name = "Brücke")).MapMetadata!.Id];
        Vote(_anna, maps[4], 4);
        Vote(_ben, maps[0], 3);
        Vote(carl, maps[0], 3);
        Assert.Equal(200, _anna.Send($"maps/{maps[3]}/download", body: null).Status);   // creators' own downloads don't count

        Assert.Equal([2, 4, 3, 0, 1], ListMaps(MapRankingType.BestAll));
        Assert.Equal([4, 1, 2, 3, 0], ListMaps(MapRankingType.BestWeek));
        Assert.Equal([0, 4, 2, 3, 1], ListMaps(MapRankingType.Trending));
        Assert.Equal([4, 3, 2, 1, 0], ListMaps(MapRankingType.Recent));
        Assert.Equal([4], ListMaps(MapRankingType.Search, new()));
        Assert.Equal([4], SearchMaps(static args => args.SearchString = "BRÜ "));
        Assert.Equal([3], SearchMaps(static args => args.Tags = ["Race"]));
        Assert.Equal([2, 0, 1], SearchMaps(static args => args.Lang = "de"));
        Assert.Equal([2, 3, 0, 1], SearchMaps(args => args.CreatorId = _anna.Id));
        Assert.Equal([0, 1, 2, 4, 3], SearchMaps(static args => args.Sort = MapSortStrategy.DownloadCount));
        Assert.Equal([4, 0], ListMaps(MapRankingType.Owned));
        Assert.Equal([MapFeatureType.Daily, .. Enumerable.Repeat(MapFeatureType.Weekly, 4)], _ben.Post<FeaturedMapsResponse>(ApiPaths.MapsFeatured).Featurings!.Select(static feature => feature.Type));

        void Vote(TestClient player, int map, int stars)
        {
            Assert.Equal(200, player.Send($"maps/{map}/download", body: null).Status);
            Assert.Equal(RateMapResponse.Outcome.Success, player.Post<RateMapResponse>(ApiPaths.MapsRate, new RateMapRequest { MapId = map, Rating = stars }).Type);
        }

        IEnumerable<int> SearchMaps(Action<MapSearchArgs> configure)
        {
            var args = new MapSearchArgs { SearchPeriod = SearchPeriod.All };
            configure(args);
            return ListMaps(MapRankingType.Search, args);
        }

        IEnumerable<int> ListMaps(MapRankingType ranking, MapSearchArgs? args = null) =>
            _ben.Post<ListMapsResponse>(ApiPaths.MapsList, new ListMapsRequest { RankingPreset = ranking, SearchArgs = args }).Maps!.Select(map => Array.IndexOf(maps, map.Id));
    }

    [Fact]
    public void Featured_maps_change_daily_and_weekly()
    {
        for (int map = 0; map < 12; map++, _clock.Offset += TimeSpan.FromHours(12))
            _anna.Publish(CreatePackage());
        List<int> days = [];
        Dictionary<int, List<int>> weeks = [];
        for (int day = 0; day < 35; day++, _clock.Offset += TimeSpan.FromDays(1))
        {
            ILookup<MapFeatureType, int> maps = _ben.Post<FeaturedMapsResponse>(ApiPaths.MapsFeatured).Featurings!.ToLookup(static feature => feature.Type, static feature => feature.Map!.Id);
            days.AddRange(maps[MapFeatureType.Daily]);
            weeks[_clock.GetWeekStart()] = [.. maps[MapFeatureType.Weekly]];
        }
        Assert.All(weeks.Values.Zip(weeks.Values.Skip(1)), static pair => Assert.Empty(pair.First.Intersect(pair.Second)));
        Assert.All(Enumerable.Range(0, days.Count - 6), first => Assert.Distinct(days.Skip(first).Take(7)));
    }

    /// <summary>If weekly rankings scanned all downloads, the workshop would open more slowly every month.</summary>
    [Theory]
    [InlineData(MapRankingType.Trending)]
    [InlineData(MapRankingType.BestWeek)]
    public void Weekly_rankings_do_not_scan_all_downloads(MapRankingType ranking)
    {
        var query = MapQuery.Create(ranking, new(), TimeProvider.System);
        using SqliteConnection db = _server.Services.GetRequiredService<Database>().Open();
        Assert.Contains(db.Query<(int, int, int, string Step)>($"EXPLAIN QUERY PLAN SELECT * FROM maps m {query.Join}", query.AddValues(new())), static feature => feature.Step.StartsWith("SEARCH owned"));
    }

    [Fact]
    public void Pages_past_the_end_return_the_last_page()
    {
        Assert.Equal((0, 0, -1, 0), GetPage(3));
        for (int i = 0; i < 16; i++)
        {
            Assert.Equal(Outcome.Success, _anna.Publish(CreatePackage()).Type);
            _clock.Offset += TimeSpan.FromHours(12);
        }
        Assert.Equal([(16, 0, 14, 0), (16, 15, 15, 1), (16, 15, 15, 1), (16, 0, 14, 0)], new[] { 0, 1, 2, -1 }.Select(GetPage));

        (int, int, int, int) GetPage(int page)
        {
            SearchMapsPageData data = _ben.Post<ListMapsResponse>(ApiPaths.MapsList, new ListMapsRequest { RankingPreset = MapRankingType.Recent, Page = page }).PageData!;
            return (data.TotalResults, data.StartIndex, data.EndIndex, data.PageIndex);
        }
    }

    [Fact]
    public void Paid_maps_earn_coins_for_their_creator()
    {
        MapDto map = _anna.Publish(CreatePackage(static meta => meta.PublishingPrice = 9)).MapMetadata!, expensiveMap = _anna.Publish(CreatePackage(static meta => meta.PublishingPrice = 11)).MapMetadata!;
        Assert.Equal((DownloadMapResponse.Outcome.MapIsNotOwned, RateMapResponse.Outcome.DoesNotOwnMap), (Download(_ben), Rate(_ben)));
        Assert.Equal(PurchaseStoreItemResponse.Outcome.NotEnoughCurrency, Buy(expensiveMap).Type);
        Assert.Equal(PurchaseStoreItemResponse.Outcome.ItemNotFound, Buy(new() { StoreItem = new() }).Type);
        PurchaseStoreItemResponse purchase = Buy(map, "a key");
        Assert.Equal((PurchaseStoreItemResponse.Outcome.Success, 1), (purchase.Type, purchase.NewCoinsAmount));
        Assert.Equal(PurchaseStoreItemResponse.Outcome.Success, Buy(map, "a key").Type);
        Assert.Equal(PurchaseStoreItemResponse.Outcome.AlreadyOwned, Buy(map).Type);
        Assert.Equal((1, 17), (GetCoins(_ben), GetCoins(_anna)));
        Assert.Equal((DownloadMapResponse.Outcome.Success, DownloadMapResponse.Outcome.Success), (Download(_ben), Download(_anna)));
        Assert.Equal([RateMapResponse.Outcome.Success, RateMapResponse.Outcome.AlreadyRated, RateMapResponse.Outcome.SelfReview], [Rate(_ben), Rate(_ben), Rate(_anna)]);

        PurchaseStoreItemResponse Buy(MapDto item, string key = "") => _ben.Post<PurchaseStoreItemResponse>(ApiPaths.StorePurchase, new PurchaseStoreItemRequest { StoreItemId = item.StoreItem!.StoreItemId }, key);
        RateMapResponse.Outcome Rate(TestClient player) => player.Post<RateMapResponse>(ApiPaths.MapsRate, new RateMapRequest { MapId = map.Id, Rating = 4 }).Type;
        DownloadMapResponse.Outcome Download(TestClient player) => JsonConvert.DeserializeObject<DownloadMapResponse>(player.Send($"maps/{map.Id}/download", body: null).Text)!.Type;
        static long GetCoins(TestClient player) => player.Post<PlayerDataResponse>(ApiPaths.PlayerGet, new PlayerDataRequest { Args = GetPlayerDataArgs.All }).Player!.Progress!.Stats.Find(static stat => stat.Id == PlayerStats.Coins)!.Value;
    }

    [Fact]
    public void Servers_run_even_if_they_cannot_store_their_maps()
    {
        using var server = new TestServer(hasMaps: true, files: ("Maps", "no folder"));
        TestServer.RunOnOwnThread(() => server.Services.GetServices<IHostedService>().OfType<BuiltInMapPublisher>().Single().ExecuteTask!);
        using var anonymous = new TestClient(server);
        Assert.Equal((200, "ok"), anonymous.Send("health", body: null));
    }

    /// <summary>Built-in maps are in the caller's language, and don't belong to any player.</summary>
    [Fact]
    public async Task Every_server_offers_built_in_maps()
    {
        using var server = new TestServer(isPrivate: true, hasMaps: true);
        using var anonymous = new TestClient(server);
        using var owner = new TestClient(server, anonymous.Post<AuthResponse_Guest>(ApiPaths.AuthGuest).Token);
        owner.Headers.Add("Accept-Language", "de");
        Assert.True(SpinWait.SpinUntil(() => ListMaps("").Count == BuiltInMap.All.Count(), TimeSpan.FromSeconds(30)));
        Assert.Equal(BuiltInMap.All.Select(static map => map.GetText("de").Name), ListMaps("").Select(static map => map.Name));
        Assert.Equal([BuiltInMap.All.First().GetText("de").Name], ListMaps("long way down").Select(static map => map.Name));
        Assert.Equal(BuiltInMap.All.Count(), ListMaps("", language: "de").Count);
        Assert.All(ListMaps(""), static map => Assert.Equal((GameCommon.GameNameShort, 3, false), (map.Creator!.Username, map.Screenshots!.Count, map.IsOwnedByCurrentPlayer)));
        string mapOfTheDay = BuiltInMap.All.Single(static map => map.Features.Contains(MapFeatureType.Daily)).GetText("de").Name;
        Assert.Equal(mapOfTheDay, owner.Post<FeaturedMapsResponse>(ApiPaths.MapsFeatured).Featurings!.Single(static feature => feature.Type == MapFeatureType.Daily).Map!.Name);
        JToken page = anonymous.Post<JObject>("news", new NewsRequestPayload { language = "de" }).SelectToken("News[0]")!;
        Assert.Equal($"Karte des Tages: {mapOfTheDay}", $"{page["Title"]}");
        Assert.Equal(mapOfTheDay, ListMaps("").Single(map => map.Id == ServerLink.Parse($"{page.SelectToken("Blocks[0].Element.Link")}")!.Id).Name);

        MapStorage storage = server.Services.GetRequiredService<MapStorage>();
        (string outdatedPackage, string editedPackage) = (storage.GetPackagePath(1), storage.GetPackagePath(2));
        byte[] currentPackage = File.ReadAllBytes(outdatedPackage);
        ReplaceContent(outdatedPackage, editedAfter: TimeSpan.Zero);
        ReplaceContent(editedPackage, editedAfter: TimeSpan.FromHours(1));
        byte[] editedBytes = File.ReadAllBytes(editedPackage);
        await server.Services.GetServices<IHostedService>().OfType<BuiltInMapPublisher>().Single().StartAsync(default);
        Assert.True(SpinWait.SpinUntil(() => ReadContent(outdatedPackage).SequenceEqual(MapPackage.Unpack(currentPackage)[MapFiles.Content]), TimeSpan.FromSeconds(30)));
        Assert.Equal(editedBytes, File.ReadAllBytes(editedPackage));

        static byte[] ReadContent(string package)
        {
            try
            {
                return MapPackage.Unpack(File.ReadAllBytes(package))[MapFiles.Content];
            }
            catch (IOException)   // the file is being written
            {
                return [];
            }
        }

        static void ReplaceContent(string package, TimeSpan editedAfter)
        {
            Dictionary<string, byte[]> files = MapPackage.Unpack(File.ReadAllBytes(package));
            MetaModel meta = MapPackage.ReadMeta(files);
            meta.LastEditDate = meta.CreationDate + editedAfter;
            (files[MapFiles.Meta], files[MapFiles.Content]) = (MapFiles.Write(meta), TagUtils.ToBytes(new(), compress: false));
            File.WriteAllBytes(package, MapPackage.Pack(files));
        }

        List<MapDto> ListMaps(string searchText, string? language = null) => owner.Post<ListMapsResponse>(ApiPaths.MapsList, new ListMapsRequest { SearchArgs = new() { SearchString = searchText, Lang = language } }).Maps!;
    }
}
