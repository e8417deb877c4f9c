using System.Runtime.CompilerServices;
using System.Text.Json;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.EndScreens;
using Mirevale.LevelObjects.Goals;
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
        ImportAndPlay(play, map);
        PlaythroughTests.Win(play, $"-{Path.GetFileNameWithoutExtension(map)}");
        Assert.True(ScreenManager.inst.TryGetScreen(typeof(WinScreen_MapEditor), out _));
    }

    [Theory]
    [MemberData(nameof(Maps))]
    public void Enemies_stay_in_place_until_the_player_arrives(string map)
    {
        using Play play = Play.Start();
        ImportAndPlay(play, map);
        var enemies = new List<SEnemy>();
        Scenes.All(enemies);
        Vector2[] positions = [.. enemies.Select(GetPosition)];
        play.Wait(4);
        Assert.All(enemies.Zip(positions), static enemy => Assert.InRange(Vector2.Distance(GetPosition(enemy.First), enemy.Second), 0, 0.8f));

        static Vector2 GetPosition(SEnemy enemy) => enemy.controller.GetCurrentRootT().Position;
    }

    /// <summary>The player gets up in mid-air, and lands behind the flag.</summary>
    [Fact]
    public void Players_who_fly_past_the_flag_turn_around()
    {
        using Play play = Play.Start();
        ImportAndPlay(play, "MapTemplates/Meadow");
        var flags = new List<GameFlag>();
        Scenes.All(flags);
        flags[0].Object.Position -= new Vector2(12, 0);
        Jump(play, runUp: 1.2);
        play.WaitGame(0.8);
        play.Hold(Key.Up, 0.1);
        play.Until(static () => GameSystem.inst.Result == GameResult.Win, within: 15);
    }

    [Fact]
    public void Walking_players_can_hold_the_arrow_key()
    {
        using Play play = Play.Start();
        ImportAndPlay(play, "MapTemplates/Meadow");
        Jump(play, runUp: 0.6);
        play.WaitGame(4);
        play.Hold(Key.Up, 0.1);
        play.Wait(0.5);
        play.Hold(Key.Left, 1);
        Assert.InRange(SPlayer.instance.controller.GetCurrentRootT().Position.Y, 0.9f, 1.2f);   // the hips of a figure that has fallen over are lower
        play.Press(Key.Right);
        play.Until(static () => GameSystem.inst.Result == GameResult.Win, within: 12);
    }

    /// <summary>The camera is fixed on the shooting stars, but players who miss them fall to the moon far below.</summary>
    [Fact]
    public void Player_stays_in_view_after_missing_the_shooting_stars()
    {
        using Play play = Play.Start();
        ImportAndPlay(play, "Shootingstars.json");
        play.Wait(1);
        play.Hold(Key.Space, 0.7);
        play.Until(static () => Clock.Scale < 0.1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () =>
        {
            Vector2 position = SPlayer.instance.controller.GetCurrentRootT().Position;
            Assert.True(CameraFollow.inst!.cam.View.Contains(position), $"He is out of view at {position}.");
            return position.X > 60;
        });
    }

    /// <summary>The server's maps show players everything they can build with.</summary>
    [Fact]
    public void Server_maps_contain_every_object_type()
    {
        IEnumerable<MapObjectType> usedTypes =
            from map in Directory.GetFiles(GetServerMapsFolder(), "*.json")
            from mapObject in JsonDocument.Parse(File.ReadAllText(map)).RootElement.GetProperty("Objects").EnumerateArray()
            select (MapObjectType)mapObject.GetProperty("Type").GetInt32();
        Assert.Equal(Enum.GetValues<MapObjectType>().Except([MapObjectType.None]), usedTypes.Distinct().Order());
    }

    [Theory]
    [InlineData("Meadow", 3)]
    [InlineData("Empty map", 0)]
    [InlineData(null, -1)]
    public void New_map_starts_from_the_chosen_template(string? template, int expectedObjects)
    {
        using Play play = Play.Start();
        Task<MapController?> dialog = MapManager.inst.TryCreateNewMapDialog();
        play.Wait(1);
        if (template != null)
        {
            play.Tap(template);
            play.Tap("OK");
        }
        else
            play.Hold(Key.Escape, 0.1);

        MapController? map = play.WaitForResult(dialog);
        Assert.Equal(map == null ? [] : [map], MapManager.inst.MapControllers);
        if (map == null)
        {
            Assert.Null(template);
            return;
        }
        Assert.Equal(("New map", "en", false, Clock.UtcNow.Date), (map.Model.Name, map.Model.Meta.Lang, map.Model.Meta.IsImported, map.Model.Meta.CreationDate.Date));
        Assert.Equal(expectedObjects, map.Model.Content.GetList("Objects")?.Count ?? 0);
        Assert.Equal((true, false), (map.Icon.Texture!.Width > 2, map.HasCustomIcon));
    }

    /// <summary>The built-in templates and the maps the server publishes.</summary>
    static string[] AllMaps => [.. Assets.Paths<TextAsset>("MapTemplates"), .. Directory.GetFiles(GetServerMapsFolder(), "*.json").Select(static map => Path.GetFileName(map)).Order()];

    static void Jump(Play play, double runUp)
    {
        play.Wait(1);
        play.Hold(Key.Space, runUp);
        play.Until(static () => Clock.Scale < 0.1);
        play.Hold(Key.Space, 0.1);
    }

    static void ImportAndPlay(Play play, string map) =>
        play.PlayMap(play.WaitForResult(MapManager.inst.ImportFromBytes(MapTemplates.CreatePackage(map.EndsWith(".json") ? Path.Combine(GetServerMapsFolder(), map) : map), MapManager.MapStorageLocation.Main)).Model.FileId);

    static string GetServerMapsFolder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "../../../../src/Server/Files/Maps");
}
