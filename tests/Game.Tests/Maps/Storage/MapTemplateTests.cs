using System.Runtime.CompilerServices;
using System.Text.Json;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud.EndScreens;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Maps.Storage;

public class MapTemplateTests
{
    public static TheoryData<string> Maps => [.. AllMaps];

    public static IEnumerable<object[]> Plays =>
        from map in AllMaps
        from seed in Enumerable.Range(1, 5)
        select new object[] { map, seed };

    [Theory]
    [MemberData(nameof(Plays))]
    public void Can_be_won(string map, int seed)
    {
        using Play play = Play.Start(new StartOptions { Seed = seed, DeveloperMode = true });
        Begin(play, map);
        PlayTests.Win(play, $"-{Path.GetFileNameWithoutExtension(map)}");
        Assert.True(ScreenManager.inst.TryGetScreen(typeof(WinScreen_MapEditor), out _));
    }

    /// <summary>Whoever looks on keeps his place until somebody comes, and so does whoever lies in wait.</summary>
    [Theory]
    [MemberData(nameof(Maps))]
    public void Nobody_falls_off_before_the_player_comes(string map)
    {
        using Play play = Play.Start();
        Begin(play, map);
        var others = new List<SEnemy>();
        Scenes.All(others);
        Vector2[] places = [.. others.Select(Place)];
        play.Wait(4);
        Assert.All(others.Zip(places), static other => Assert.InRange(Vector2.Distance(Place(other.First), other.Second), 0, 0.8f));

        static Vector2 Place(SEnemy other) => other.controller.GetCurrentRootT().Position;
    }

    /// <summary>Their view stands still, and the moon lies far below it.</summary>
    [Fact]
    public void Whoever_misses_the_shooting_stars_is_seen_on_the_moon()
    {
        using Play play = Play.Start();
        Begin(play, "Shootingstars.json");
        play.Wait(1);
        play.Hold(Key.Space, 0.7);
        play.Until(static () => Clock.Scale < 0.1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () =>
        {
            Vector2 place = SPlayer.instance.controller.GetCurrentRootT().Position;
            Assert.True(CameraFollow.inst!.cam.View.Contains(place), $"He is out of view at {place}.");
            return place.X > 60;
        });
    }

    /// <summary>So that players see what they can build with.</summary>
    [Fact]
    public void The_maps_of_the_server_show_each_kind()
    {
        IEnumerable<MapObjectType> shown =
            from map in Directory.GetFiles(ServerMaps(), "*.json")
            from thing in JsonDocument.Parse(File.ReadAllText(map)).RootElement.GetProperty("Objects").EnumerateArray()
            select (MapObjectType)thing.GetProperty("Type").GetInt32();
        Assert.Equal(Enum.GetValues<MapObjectType>().Except([MapObjectType.None]), shown.Distinct().Order());
    }

    [Theory]
    [InlineData("Meadow", 3)]
    [InlineData("Nothing at all", 0)]
    [InlineData(null, -1)]
    public void A_new_map_begins_as_the_player_chooses(string? chosen, int things)
    {
        using Play play = Play.Start();
        Task<MapController?> asked = MapManager.inst.TryCreateNewMapDialog();
        play.Wait(1);
        if (chosen != null)
        {
            play.Tap(chosen);
            play.Tap("OK");
        }
        else
            play.Hold(Key.Escape, 0.1);

        MapController? map = play.Result(asked);
        Assert.Equal(map == null ? [] : [map], MapManager.inst.MapControllers);
        if (map == null)
        {
            Assert.Null(chosen);
            return;
        }
        Assert.Equal(("New map", "en", false, Clock.UtcNow.Date), (map.Model.Name, map.Model.Meta.Lang, map.Model.Meta.IsImported, map.Model.Meta.CreationDate.Date));
        Assert.Equal(things, map.Model.Content.GetList("Objects")?.Count ?? 0);
        Assert.Equal((true, false), (map.Icon.Texture!.Width > 2, map.HasCustomIcon));
    }

    /// <summary>Also those that the server publishes.</summary>
    static string[] AllMaps => [.. Assets.Paths<TextAsset>("MapTemplates"), .. Directory.GetFiles(ServerMaps(), "*.json").Select(static map => Path.GetFileName(map)).Order()];

    static void Begin(Play play, string map) =>
        play.PlayMap(play.Result(MapManager.inst.ImportFromBytes(MapTemplates.Bake(map.EndsWith(".json") ? Path.Combine(ServerMaps(), map) : map), MapManager.MapStorageLocation.Main)).Model.FileId);

    static string ServerMaps([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "../../../../src/Server/Files/Maps");
}
