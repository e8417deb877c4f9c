using Mirevale.Core.Storage;
using Mirevale.Gameplay;
using Mirevale.Maps.Storage;
using Mirevale.Tests.Maps.Storage;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Core;

public class ResetTests
{
    [Fact]
    public void A_reset_restarts_the_game_with_the_given_progress()
    {
        using var log = new EngineLogRecorder();
        using Play play = Play.Start();
        (Game root, string device, string secret) = (Game.Inst, DeviceGuid.GetGuid(), DeviceSecret.Get());
        string levelId = Game.contentManager.LevelInfos[0].InternalID;
        Prefs.Set(Game.TutorialCompletedKey, 1);
        Prefs.Set("anything", "else");
        Prefs.Set("windowWidth", 900);
        Game.Localization.SetLanguage("de");
        Game.TempData.MapManager.OnlineMaps.Add(new());
        Game.LoadLevel("Level01").Forget();

        Game.Inst.ResetGameFromSave(new() { Stats = { ActivePlaytimeSeconds = 100 } }, removeMaps: true, keepClientAuthState: false).Forget();
        play.Until(() => Game.Inst != root && Game.IsInitialized);
        Assert.True(Game.IsMenu);
        Assert.Equal(["Empty", "Menu"], Scenes.Loaded.Select(scene => scene.Name));
        Assert.InRange(Game.Data.Stats.ActivePlaytimeSeconds, 100, 101);
        Assert.Empty(Game.TempData.MapManager.OnlineMaps);
        Assert.Equal(levelId, Game.contentManager.LevelInfos[0].InternalID);
        Assert.Equal("Einstellungen werden geladen …", LoadingScreen.Inst.ProgressbarText!.Text);
        Assert.Equal((1, device, secret, "", 900), (Prefs.Int(Game.TutorialCompletedKey), DeviceGuid.GetGuid(), DeviceSecret.Get(), Prefs.Text("anything"), Prefs.Int("windowWidth")));
    }

    [Fact]
    public void Two_resets_at_once_restart_the_game_only_once()
    {
        using Play play = Play.Start();
        Game root = Game.Inst;
        ResetTo(dailyIndex: 1);
        ResetTo(dailyIndex: 2);
        play.Wait(2);

        var games = new List<Game>();
        Scenes.All(games);
        Assert.NotSame(root, Assert.Single(games));
        Assert.Equal(1, Game.Data.Stats.DailyIndex);
    }

    /// <summary>The player has edited the map, so the import saves a copy of their work first.</summary>
    [Fact]
    public void A_reset_waits_for_map_imports()
    {
        using Play play = Play.Start();
        play.WaitForResult(MapManager.inst.CreateNewMap(TestPackages.MapId, "Mine"));
        play.Wait(1.2);
        MapManager.MapsToImport.Enqueue(new() { Data = TestPackages.CreatePackage(name: "Theirs") });
        play.Until(static () => MapManager.MapsToImport.Count == 0);
        Game root = Game.Inst;
        ResetTo(dailyIndex: 1, removeMaps: true);
        play.Until(() => Game.Inst != root && Game.IsInitialized);
        play.Wait(2);
        Assert.Equal("", string.Join(' ', Directory.Exists($"{Files.Data}/Data/Maps") ? Directory.GetFiles($"{Files.Data}/Data/Maps", "*", SearchOption.AllDirectories) : []));
    }

    [Fact]
    public void A_reset_that_cannot_save_deletes_nothing()
    {
        using Play play = Play.Start();
        play.AllowError("Can't replace the save");
        play.Wait(1);
        Game root = Game.Inst;
        Game.Data.Stats.DailyIndex = 7;
        Prefs.Set("anything", "else");
        File.WriteAllText(Path.Combine(Files.Data, "Kept"), "in the way");

        ResetTo(dailyIndex: 1);
        play.Wait(1);
        Assert.Equal((root, true, 7, "else"), (Game.Inst, Game.IsInitialized, Game.Data.Stats.DailyIndex, Prefs.Text("anything")));
        play.Tap("Play");
    }

    /// <summary>Uses a folder in place of the file to simulate that another program has locked it.</summary>
    [Fact]
    public void An_old_save_that_cannot_be_deleted_does_not_stop_a_reset()
    {
        using Play play = Play.Start();
        Directory.CreateDirectory($"{Files.Data}/Kept/2/GameData.json");
        Game root = Game.Inst;
        ResetTo(dailyIndex: 1);
        play.Until(() => Game.Inst != root && Game.IsInitialized);
        Assert.Equal(1, Game.Data.Stats.DailyIndex);
    }

    /// <summary>Closes the window after one more frame each time, until a reset has completed.</summary>
    [Fact]
    public void Closing_the_window_during_a_reset_leaves_the_old_or_the_new_progress()
    {
        using var folder = new TemporaryDataFolder();
        using var log = new EngineLogRecorder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        var states = new List<(int DailyIndex, string Preference)>();
        for (int frames = 0; ; frames++)
        {
            using Play play = Play.Start(options);
            states.Add((Game.Data.Stats.DailyIndex, Prefs.Text("anything")));
            Game root = Game.Inst;
            Game.Data.Stats.DailyIndex = 7;
            Prefs.Set("anything", "else");
            ResetTo(dailyIndex: 1);
            play.Frames(frames);
            if (Game.Inst != root && Game.IsInitialized)
                break;
        }
        Assert.Equal([(7, "else"), (1, "")], states.Skip(1).Distinct());
        Assert.Empty(log.Errors);
    }

    /// <summary>After the reset, the game starts in another level, the tutorial.</summary>
    [Fact]
    public void A_reset_ends_the_current_level()
    {
        using Play play = Play.Start(new StartOptions());
        Game.LoadLevel("Campaign_Jungle_Crash").Forget();
        play.Until(() => Game.CurrentSceneName == "Campaign_Jungle_Crash" && Game.gameMode is { IsRunning: true });
        GameSystem.inst.StartGameplay();
        GameSystem.mapLoadArgs = new();   // as if it were a player-made map
        Game root = Game.Inst;
        ResetTo(dailyIndex: 1);
        play.Until(() => Game.Inst != root && Game.gameMode is { IsRunning: true });
        Assert.Equal(("Tutorial_New", GameState.BeforeGameplay), (Game.CurrentSceneName, GameSystem.inst.State));
    }

    static void ResetTo(int dailyIndex, bool removeMaps = false) =>
        Game.Inst.ResetGameFromSave(new() { Stats = { DailyIndex = dailyIndex } }, removeMaps, keepClientAuthState: false).Forget();
}
