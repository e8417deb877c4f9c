using Mirevale.Core.Startup;
using Mirevale.Gameplay;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Tests.Online;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Core;

public sealed class StartTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly EngineLogRecorder _log = new();

    public void Dispose()
    {
        _log.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData("Tutorial_New", false)]
    [InlineData("Tutorial_New", false, "Level01")]
    [InlineData("Menu", false, null, "tutorial finished")]
    [InlineData("Menu", false, null, "tutorial finished, preferences lost")]
    [InlineData("Menu", false, null, "older save")]
    [InlineData("Level01", false, "Level01", "tutorial finished")]
    [InlineData("Menu", true)]
    [InlineData("Menu", true, "Menu")]
    [InlineData("Level01", true, "Level01")]
    public void The_game_starts_in_the_right_scene(string expected, bool isDeveloper, string? startScene = null, string? history = null)
    {
        if (history == "older save")
            File.WriteAllText(Path.Combine(_folder, "data.txt"), "{}");
        if (history?.StartsWith("tutorial finished") == true)
            using (Play tutorial = Play.Start(Options(isDeveloper: true, Game.TutorialScene)))
            {
                tutorial.Until(static () => Game.gameMode is { IsRunning: true });
                GameSystem.ForceWin();
                tutorial.Wait(1);
            }
        if (history?.EndsWith("preferences lost") == true)
            foreach (string file in Directory.GetFiles(_folder, "prefs.json*"))
                File.Delete(file);

        _log.Infos.Clear();
        using Play play = Play.Start(Options(isDeveloper, startScene));
        play.Until(() => Game.IsInitialized);
        Assert.Equal(expected, Game.CurrentSceneName);
        Assert.Equal(expected, Game.gameMode!.Object.Scene!.Name);
        Assert.Equal(["Empty", expected], Scenes.Loaded.Select(scene => scene.Name));
        Assert.False(LoadingScreen.Inst.RootGroup.Object.Active);
    }

    [Fact]
    public void Scenes_loaded_before_the_game_use_its_log_levels()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.LoadMenu().Forget();
        play.Until(() => Game.IsMenu);
        Assert.Contains(_log.Infos, line => line.EndsWith("GM_Game Stop!"));
    }

    [Fact]
    public void A_failed_start_shows_the_error_and_quits_without_a_window()
    {
        using var content = new ContentFolder { ["BootstrapConfig"] = """{ "type": "BootstrapConfig", "GameConfigId": "lost" }""" };
        Assert.Equal(1, Loop.Run(new HeadlessHost(Options(isDeveloper: false)), BootstrapManager.OnBeforeSceneLoad));
        Assert.Equal("GameConfig with id 'lost' is not found!", LoadingScreen.Inst.ProgressbarText!.Text);
    }

    [Theory]
    [InlineData("1.2.0", "1.0.0")]
    [InlineData("1.2.0", "1.3.0")]
    [InlineData("1.3.0", "1.2.0", "Later", "Update")]
    [InlineData("1.10.0", "1.2.1", "Back to your own server", "Update")]
    public void Players_are_asked_to_update_old_versions(string latest, string minAllowed, params string[] buttons)
    {
        using Play play = Play.Start();
        MessageScreenData? dialog = NewVersionDialog.CreateIfOutdated(new() { LatestVersion = latest, MinAllowedVersion = minAllowed, UpdateUrls = { [Platforms.Unknown] = "https://example.org" } }, "1.2.0");
        Assert.Equal(buttons, dialog?.Buttons.Select(button => button.Text) ?? []);
        if (dialog == null)
            return;

        UIContainer screen = ScreenManager.inst.Create(dialog)!;
        play.Wait(1);
        play.Tap(new Vector2(20, 20));
        play.Hold(Key.Escape, 0.1);
        play.Tap("Update");
        play.Wait(1);
        Assert.True(screen.IsOpen);
        Assert.Single(_log.Infos, line => line.StartsWith("Link opened"));
    }

    [Fact]
    public void Updates_are_offered_once_and_only_in_the_menu()
    {
        using var server = new TestServer(files: ("Main.json", """{ "LatestVersion": "99.0.0", "UpdateUrls": { "unknown": "https://example.org" } }"""));
        server.Intercept = static (call, _) => Task.FromResult(call.Response.StatusCode = 500);
        using Play play = StageLevel.Start("Level01");
        play.Hold(Key.Space, 0.1);   // too short to win
        server.Intercept = static (call, server) => server(call);   // the connection is restored during the level
        play.Wait(15);
        Assert.Equal((GameState.Gameplay, null), (GameSystem.inst.State, Scenes.First<MessageScreen>()));
        Game.LoadMenu().Forget();
        play.Wait(8);
        play.Tap("Later");
        play.Wait(15);
        Assert.Null(Scenes.First<MessageScreen>());
    }

    StartOptions Options(bool isDeveloper, string? scene = null) => new() { DataFolder = _folder, DeveloperMode = isDeveloper, Scene = scene };
}
