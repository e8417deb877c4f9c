using Mirevale.Gameplay;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Tests.Maps;
using Mirevale.Tests.Online;
using Mirevale.Tests.Server;
using Mirevale.Workshop.Gallery;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Tests.Workshop;

public class MapSharingTests
{
    const string Name = "Meadow";

    [Fact]
    public void Friends_map_can_be_found_downloaded_and_played_offline()
    {
        using var folder = new TemporaryDataFolder();
        using (var server = new TestServer(isPrivate: true))
        {
            using Play play = Begin();
            using TestClient friend = TestClient.SignIn(server);
            MapController localMap = play.BuildMap("""{ "Type": 6 }""");
            MapDto ownMap = play.WaitForResult(MapManager.inst.PublishMap(localMap, new())).Value!.MapMetadata!;
            Assert.Equal([ownMap.Id], friend.Post<ListMapsResponse>(ApiPaths.MapsList).Maps!.Select(static map => map.Id));
            Assert.Equal((false, true), (localMap.Model.Meta.IsPublished, localMap.Model.Meta.CanEdit));

            Assert.Equal(PublishMapResponse.Outcome.Success, friend.Publish(MapTemplates.CreatePackage($"MapTemplates/{Name}")).Type);
            string script = Path.Combine(Files.Data, "find.txt");
            File.WriteAllText(script, "do workshop.open mead");
            play.RunScript(script);
            play.Wait(0.5);
            play.Tap("Download");
            play.Until(static () => Scenes.First<PublishedMapScreen>() is { MainButton.Text.Text: "Play" } page && page.StatsText.Text.Contains("Play\"> 1 "));
            play.Wait(0.3);   // a page ignores clicks right after it appears
            play.Tap("Play");
            play.Until(static () => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
            PlaythroughTests.Win(play, $"-{Name}");
            play.Tap("Menu");
            play.Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true, RateHighlight.Active: true });
            play.Tap("Rate");
            play.Until(static () => Scenes.First<RateScreen>() is { IsShown: true });
            Scenes.First<RateScreen>()!.Stars[3].Button.Click();
            play.Until(static () => Scenes.First<PublishedMapScreen>() is { RateHighlight.Active: false });
            Assert.Contains(GetTiles(), static tile => tile.NameText.Text == Name && tile.StatsText.Text.Contains("4.0"));   // the list behind the page is also up to date
            Assert.Contains((Name, 4f, 1, 1), friend.Post<ListMapsResponse>(ApiPaths.MapsList).Maps!.Select(static map => (map.Name, map.AvgRating, map.Ratings, map.Downloads)));
        }

        using Play offline = Play.Start(new StartOptions { DataFolder = Files.Data });
        MapController map = MapManager.inst.MapControllers.Find(static map => map.Model.Name == Name)!;
        Assert.False(map.Model.Meta.CanEdit);
        offline.PlayMap(map.Model.FileId);
    }

    static List<MapView> GetTiles()
    {
        var tiles = new List<MapView>();
        Scenes.All(tiles);
        return tiles;
    }

    static Play Begin()
    {
        Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
        play.Until(static () => Network.ApiClient!.IsFullAccount);
        return play;
    }
}
