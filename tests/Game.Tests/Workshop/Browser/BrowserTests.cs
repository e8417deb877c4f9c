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
using static Mirevale.Tests.Maps.BuiltMaps;

namespace Mirevale.Tests.Workshop.Browser;

public class BrowserTests
{
    static WorkshopContainer_MapBrowser Browser => Scenes.First<WorkshopContainer_MapBrowser>()!;

    [Fact]
    public void Pages_turn_and_a_slow_answer_covers_no_newer_one()
    {
        using var server = new TestServer(isPrivate: true);
        for (int i = 0; i < 32; i++)
            Publish(server, $"Map {i}");
        using Play play = Menu.Open();
        Open(play);
        play.Tap("Browse");
        play.Wait(0.3);
        play.Until(static () => Browser.PageText.Text == "1–15 of 32");
        Assert.Equal(Enumerable.Range(0, 15).Select(static i => $"Map {i}"), Tiles());

        var newer = new TaskCompletionSource();
        int asked = 0;
        server.Trouble = async (call, next) =>
        {
            if (call.Request.Path == $"/{ApiPaths.MapsList}" && Interlocked.Increment(ref asked) == 1)
                await newer.Task;
            await next(call);
            if (asked == 2)
                newer.TrySetResult();
        };
        Browser.NextButton.Click();
        Browser.NextButton.Click();
        play.Wait(0.5);
        Assert.Equal((2, "31–32 of 32"), (asked, Browser.PageText.Text));
        Assert.Equal(["Map 30", "Map 31"], Tiles());
        Assert.Equal((true, false), (Browser.PreviousButton.IsInteractable, Browser.NextButton.IsInteractable));
        play.Hold(Key.PageUp, 0.1);
        play.Until(static () => Browser.PageText.Text == "16–30 of 32");
        play.Hold(Key.PageDown, 0.1);
        play.Until(static () => Browser.PageText.Text == "31–32 of 32");
    }

    /// <summary>Fifteen fill one.</summary>
    [Fact]
    public void Each_map_stands_on_one_page_however_many_there_are()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        Open(play);
        play.Tap("Browse");
        List<string> maps = [];
        foreach ((int count, int pages) in new[] { (0, 1), (1, 1), (15, 1), (16, 2), (31, 3) })
        {
            for (; maps.Count < count; maps.Add($"Map {maps.Count}"))
                Publish(server, $"Map {maps.Count}");
            foreach (string preset in new[] { "New", "All time" })
            {
                play.Wait(0.5);
                play.Tap(preset);
            }
            play.Wait(0.5);
            List<string> seen = [.. Tiles()];
            int turned = 1;
            for (; Browser.NextButton.IsInteractable; turned++)
            {
                Browser.NextButton.Click();
                play.Wait(0.5);
                seen.AddRange(Tiles());
            }
            Assert.Equal(maps, seen);
            Assert.Equal((pages, count == 0), (turned, IsSaid("MapsListIsEmpty")));
        }
    }

    /// <summary>Also while the server is gone, and when it is back.</summary>
    [Fact]
    public void Hasty_clicks_end_in_the_list_of_the_last_one()
    {
        string[] tabs = ["Your maps", "Browse", "Downloaded", "Featured"];
        using var server = new TestServer(isPrivate: true);
        Publish(server, "Boom town");
        using Play play = Menu.Open();
        play.AllowError("");
        Open(play);
        Click();
        play.Until(static () => Tiles().SequenceEqual(["Boom town"]));
        server.Trouble = static (call, _) =>
        {
            call.Abort();
            return Task.CompletedTask;
        };
        play.Wait(1);
        Assert.Equal(["Boom town"], Tiles());
        play.Tap("New");
        Click();
        play.Until(static () => IsSaid("Workshop.NoAnswer") && !Tiles().Any());
        server.Trouble = static (call, next) => next(call);
        play.Until(static () => Tiles().SequenceEqual(["Boom town"]), within: 60);

        void Click()
        {
            for (int i = 0; i < 10; i++)
                play.Tap(tabs[i % tabs.Length]);
        }
    }

    [Fact]
    public void A_search_knows_pieces_of_names_tags_and_who_has_built()
    {
        using var server = new TestServer(isPrivate: true);
        Publish(server, "Boom town", "Funny");
        int ben = Publish(server, "Boomerang", "Race");
        Publish(server, "Long way down", "Race");
        using Play play = Menu.Open();
        Open(play);
        play.Tap("Browse");
        play.Wait(0.3);
        play.Until(static () => Tiles().Count() == 3);

        play.Tap("Search");
        play.Wait(0.6);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.6);
        Assert.Equal((3, MapRankingType.Trending), (Tiles().Count(), Browser.PresetTabs.SelectedData!.Type));

        play.Tap("Search");
        play.Wait(0.6);
        play.Type("boom");
        play.Hold(Key.Enter, 0.1);
        play.Until(static () => Tiles().Order().SequenceEqual(["Boom town", "Boomerang"]));
        play.Wait(0.6);

        play.Tap("Search");
        play.Wait(0.6);
        play.Tap("Reset");
        play.Tap("Tags");
        play.Wait(0.6);
        play.Tap("Race");
        play.Tap("OK");
        play.Wait(0.6);
        play.Tap("Maker's number");
        play.Type(MFormat.PlayerId(ben));
        play.Hold(Key.Enter, 0.1);
        play.Until(static () => Tiles().SequenceEqual(["Boomerang"]));
    }

    [Fact]
    public void Lists_fill_by_themselves_once_the_server_is_back()
    {
        using var server = new TestServer(isPrivate: true);
        Publish(server, "Boom town");
        server.Refuse(ApiPaths.MapsFeatured);
        using Play play = Menu.Open();
        play.AllowError(ApiPaths.MapsFeatured);
        Open(play);
        play.Until(static () => IsSaid("Workshop.NoAnswer"));
        play.Tap("Your maps");
        play.Until(static () => !IsSaid("Workshop.NoAnswer"));
        play.Tap("Featured");
        server.Trouble = static (call, next) => next(call);
        play.Until(static () => Tiles().Contains("Boom town"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_published_a_map_finds_it_among_his_own(bool isWithoutLastPage)
    {
        using var server = new TestServer(isPrivate: true);
        if (isWithoutLastPage)
            server.Trouble = static (call, next) => call.Request.Path == $"/{ApiPaths.MapsList}" ? PromiseMore(call, next) : next(call);
        using Play play = Menu.Open();
        play.Until(static () => Network.ApiClient!.IsFullAccount);
        MapController built = play.BuildMap("""{ "Type": 6 }""");
        Assert.True(play.Result(MapManager.inst.PublishMap(built, new())).Value!.Success);
        Open(play);
        play.Tap("Your maps");
        play.Until(static () => IsSaid("MapGroup.Published"));
    }

    /// <summary>A strange server that always has another page, with what stood on the last one.</summary>
    static async Task PromiseMore(HttpContext call, RequestDelegate server)
    {
        (Stream player, var answer) = (call.Response.Body, new MemoryStream());
        call.Response.Body = answer;
        await server(call);
        call.Response.ContentLength = null;
        await player.WriteAsync(Encoding.UTF8.GetBytes(Regex.Replace(Encoding.UTF8.GetString(answer.ToArray()), "(?<=\"TotalResults\":)[0-9]+", "1000000")));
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
    public void Numbers_of_players_are_read_as_profiles_show_them(string text, int? id) => Assert.Equal(id, PlayerNumber.Read(text));

    /// <summary>As a newcomer finds it.</summary>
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

    static IEnumerable<string> Tiles()
    {
        var tiles = new List<MapView>();
        Scenes.All(tiles);
        return tiles.Select(static tile => tile.NameText.Text);
    }

    static bool IsSaid(string key)
    {
        var labels = new List<Label>();
        Scenes.All(labels);
        return labels.Exists(label => label.Text == MFormat.Localize(key));
    }

    /// <summary>By somebody new, whose number it gives.</summary>
    static int Publish(TestServer server, string name, params string[] tags)
    {
        using Visitor maker = Visitor.Player(server);
        Assert.Equal(PublishMapResponse.Outcome.Success, maker.Publish(MapTests.Map(map => (map.Name, map.Tags) = (name, [.. tags]))).Type);
        return maker.Id;
    }
}
