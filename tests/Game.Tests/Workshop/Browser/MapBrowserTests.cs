using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Maps.Storage;
using Mirevale.Menus.PlayModes;
using Mirevale.Online;
using Mirevale.Tests.Online;
using Mirevale.Tests.Server;
using Mirevale.Tests.Server.Maps;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Text;
using Mirevale.Workshop.Browser;
using Mirevale.Workshop.Gallery;
using static Mirevale.Tests.Maps.TestMaps;

namespace Mirevale.Tests.Workshop.Browser;

public class MapBrowserTests
{
    static WorkshopContainer_MapBrowser Browser => Scenes.First<WorkshopContainer_MapBrowser>()!;

    [Fact]
    public void Slow_response_never_replaces_a_newer_one()
    {
        using var server = new TestServer(isPrivate: true);
        for (int i = 0; i < 32; i++)
            Publish(server, $"Map {i}");
        using Play play = Menu.Open();
        Open(play);
        play.Tap("Browse");
        play.Wait(0.3);
        play.Until(static () => Browser.PageText.Text == "1–15 of 32");
        Assert.Equal(Enumerable.Range(0, 15).Select(static i => $"Map {i}"), GetMapNames());

        int requestCount = 0;
        server.Intercept = async (call, next) =>
        {
            call.Request.EnableBuffering();
            string request = await new StreamReader(call.Request.Body).ReadToEndAsync();
            call.Request.Body.Position = 0;
            if (call.Request.Path == $"/{ApiPaths.MapsList}" && Interlocked.Increment(ref requestCount) <= 2 && request.Contains("\"Page\":1"))
                call.Abort();   // the game repeats this request, so it receives the response last
            else
                await next(call);
        };
        play.AllowError(ApiPaths.MapsList);
        Browser.NextButton.Click();
        Browser.NextButton.Click();
        play.Wait(0.5);
        Assert.Equal((3, "31–32 of 32"), (requestCount, Browser.PageText.Text));
        Assert.Equal(["Map 30", "Map 31"], GetMapNames());
        Assert.Equal((true, false), (Browser.PreviousButton.IsInteractable, Browser.NextButton.IsInteractable));
        play.Hold(Key.PageUp, 0.1);
        play.Until(static () => Browser.PageText.Text == "16–30 of 32");
        play.Hold(Key.PageDown, 0.1);
        play.Until(static () => Browser.PageText.Text == "31–32 of 32");
    }

    /// <summary>A page holds fifteen maps.</summary>
    [Fact]
    public void Every_map_is_on_exactly_one_page()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        Open(play);
        play.Tap("Browse");
        List<string> maps = [];
        foreach ((int count, int expectedPages) in new[] { (0, 1), (1, 1), (15, 1), (16, 2), (31, 3) })
        {
            for (; maps.Count < count; maps.Add($"Map {maps.Count}"))
                Publish(server, $"Map {maps.Count}");
            foreach (string preset in new[] { "New", "All time" })
            {
                play.Wait(0.5);
                play.Tap(preset);
            }
            play.Wait(0.5);
            List<string> listed = [.. GetMapNames()];
            int pageCount = 1;
            for (; Browser.NextButton.IsInteractable; pageCount++)
            {
                Browser.NextButton.Click();
                play.Wait(0.5);
                listed.AddRange(GetMapNames());
            }
            Assert.Equal(maps, listed);
            Assert.Equal((expectedPages, count == 0), (pageCount, IsTextVisible("MapsListIsEmpty")));
        }
    }

    /// <summary>Tries it while the server works, while it's down, and once it's back.</summary>
    [Fact]
    public void Last_of_many_quick_clicks_decides_which_list_is_shown()
    {
        string[] tabs = ["Your maps", "Browse", "Downloaded", "Featured"];
        using var server = new TestServer(isPrivate: true);
        Publish(server, "Boom town");
        using Play play = Menu.Open();
        play.AllowError("");
        Open(play);
        ClickTabs();
        play.Until(static () => GetMapNames().SequenceEqual(["Boom town"]));
        server.Intercept = static (call, _) =>
        {
            call.Abort();
            return Task.CompletedTask;
        };
        play.Wait(1);
        Assert.Equal(["Boom town"], GetMapNames());
        play.Tap("New");
        ClickTabs();
        play.Until(static () => IsTextVisible("Workshop.NoAnswer") && !GetMapNames().Any());
        server.Intercept = static (call, next) => next(call);
        play.Until(static () => GetMapNames().SequenceEqual(["Boom town"]), within: 60);

        void ClickTabs()
        {
            for (int i = 0; i < 10; i++)
                play.Tap(tabs[i % tabs.Length]);
        }
    }

    [Fact]
    public void Search_finds_maps_by_name_tag_and_creator()
    {
        using var server = new TestServer(isPrivate: true);
        Publish(server, "Boom town", "Funny");
        int ben = Publish(server, "Boomerang", "Race");
        Publish(server, "Long way down", "Race");
        using Play play = Menu.Open();
        Open(play);
        play.Tap("Browse");
        play.Wait(0.3);
        play.Until(static () => GetMapNames().Count() == 3);

        play.Tap("Search");
        play.Wait(0.6);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.6);
        Assert.Equal((3, MapRankingType.Trending), (GetMapNames().Count(), Browser.PresetTabs.SelectedData!.Type));

        play.Tap("Search");
        play.Wait(0.6);
        play.Type("boom");
        play.Hold(Key.Enter, 0.1);
        play.Until(static () => GetMapNames().Order().SequenceEqual(["Boom town", "Boomerang"]));
        play.Wait(0.6);

        play.Tap("Search");
        play.Wait(0.6);
        play.Tap("Reset");
        play.Tap("Tags");
        play.Wait(0.6);
        play.Tap("Race");
        play.Tap("OK");
        play.Wait(0.6);
        play.Tap("Creator's ID");
        play.Type(MFormat.PlayerId(ben));
        play.Hold(Key.Enter, 0.1);
        play.Until(static () => GetMapNames().SequenceEqual(["Boomerang"]));
    }

    [Fact]
    public void Lists_load_as_soon_as_the_server_is_back()
    {
        using var server = new TestServer(isPrivate: true);
        Publish(server, "Boom town");
        server.FailRequests(ApiPaths.MapsFeatured);
        using Play play = Menu.Open();
        play.AllowError(ApiPaths.MapsFeatured);
        Open(play);
        play.Until(static () => IsTextVisible("Workshop.NoAnswer"));
        play.Tap("Your maps");
        play.Until(static () => !IsTextVisible("Workshop.NoAnswer"));
        play.Tap("Featured");
        server.Intercept = static (call, next) => next(call);
        play.Until(static () => GetMapNames().Contains("Boom town"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Published_map_is_listed_among_the_players_own(bool reportsTooManyResults)
    {
        using var server = new TestServer(isPrivate: true);
        if (reportsTooManyResults)
            server.Intercept = static (call, next) => call.Request.Path == $"/{ApiPaths.MapsList}" ? ReportTooManyResults(call, next) : next(call);
        using Play play = Menu.Open();
        play.Until(static () => Network.ApiClient!.IsFullAccount);
        MapController built = play.BuildMap("""{ "Type": 6 }""");
        Assert.True(play.WaitForResult(MapManager.inst.PublishMap(built, new())).Value!.Success);
        Open(play);
        play.Tap("Your maps");
        play.Until(static () => IsTextVisible("MapGroup.Published"));
    }

    /// <summary>Imitates a faulty server that reports far more results than it has.</summary>
    static async Task ReportTooManyResults(HttpContext call, RequestDelegate server)
    {
        (Stream clientStream, var response) = (call.Response.Body, new MemoryStream());
        call.Response.Body = response;
        await server(call);
        call.Response.ContentLength = null;
        await clientStream.WriteAsync(Encoding.UTF8.GetBytes(Regex.Replace(Encoding.UTF8.GetString(response.ToArray()), "(?<=\"TotalResults\":)[0-9]+", "1000000")));
    }

    /// <summary>Without these limits, a hostile server could use up its visitors' memory and disk.</summary>
    [Fact]
    public void Endless_list_is_cut_off_and_only_images_near_the_view_are_loaded()
    {
        using var server = new TestServer(isPrivate: true);
        using var picture = new Texture(2, 1);
        byte[] png = picture.EncodePng();
        int mapCount = 0;
        server.Intercept = async (call, next) =>
        {
            if (call.Request.Path == $"/{ApiPaths.MapsList}")
            {
                IEnumerable<string> maps = Enumerable.Range(mapCount, 1100).Select(i => $$"""{ "Id": {{i + 1}}, "FileId": "{{new Guid(i, 0, 0, new byte[8])}}", "Name": "{{i}}", "PreviewImage": { "Path": "{{server.Address}}/picture/{{i}}", "Type": 1 } }""");
                mapCount += 1100;
                await call.Response.WriteAsync($$"""{ "Maps": [{{string.Join(',', maps)}}], "PageData": { "TotalResults": 1000000 } }""");
            }
            else if (call.Request.Path.StartsWithSegments("/picture"))
                await call.Response.Body.WriteAsync(png);
            else
                await next(call);
        };
        using Play play = Menu.Open();
        Open(play);
        play.Tap("Downloaded");
        play.Until(() => CountPictures() >= 15);
        play.Wait(2);
        Assert.Equal(GameCommon.MaxListLength, GetMapNames().Count());
        Assert.InRange(CountPictures(), 15, 50);

        Scenes.First<WorkshopContainer_Downloaded>()!.Gallery.Container.GetInParents<ScrollView>()!.Position = Anchor.BottomLeft;
        play.Until(() => server.RequestedPaths.Contains($"picture/{GameCommon.MaxListLength - 1}"));
        play.Wait(2);
        Assert.InRange(CountPictures(), 30, 100);

        int CountPictures() => server.RequestedPaths.Count(static path => path.StartsWith("picture", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("12", 12)]
    [InlineData("#1K7", 2023)]
    [InlineData("1k7", 2023)]
    [InlineData("#12", 38)]
    [InlineData("0", null)]
    [InlineData("-5", null)]
    [InlineData("#", null)]
    [InlineData("a b", null)]
    [InlineData("#ZZZZZZZZZZZZZZZ", null)]
    public void Player_IDs_are_read_in_both_formats(string text, int? id) => Assert.Equal(id, PlayerIdParser.Read(text));

    /// <summary>Opens the workshop through the menus, as a new player would.</summary>
    static void Open(Play play)
    {
        play.Until(static () => Network.ApiClient!.IsFullAccount);
        play.Wait(0.5);
        play.Tap("PlayModeButton");
        play.Wait(0.6);
        Scenes.First<PlayModeScreen>()!.SetTab(PlayModeType.Online);
        play.Wait(0.3);
        var cards = new List<PlayModeCardController>();
        Scenes.All(cards);
        cards.Single(static card => card.Info.Name == "Workshop").Button.Click();
        play.Wait(0.6);
    }

    static IEnumerable<string> GetMapNames()
    {
        var tiles = new List<MapView>();
        Scenes.All(tiles);
        return tiles.Select(static tile => tile.NameText.Text);
    }

    static bool IsTextVisible(string key)
    {
        var labels = new List<Label>();
        Scenes.All(labels);
        return labels.Exists(label => label.Text == MFormat.Localize(key));
    }

    /// <summary>Publishes a map as a new player and returns that player's ID.</summary>
    static int Publish(TestServer server, string name, params string[] tags)
    {
        using TestClient creator = TestClient.SignIn(server);
        Assert.Equal(PublishMapResponse.Outcome.Success, creator.Publish(MapTests.CreatePackage(map => (map.Name, map.Tags) = (name, [.. tags]))).Type);
        return creator.Id;
    }
}
