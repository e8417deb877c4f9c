using Mirevale.Core.Startup;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Core;

public sealed class StartTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly EngineLines _log = new();

    public void Dispose()
    {
        _log.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData("Tutorial_New", false)]
    [InlineData("Tutorial_New", false, "Level01")]
    [InlineData("Menu", false, null, "tutorial finished")]
    [InlineData("Menu", false, null, "older save")]
    [InlineData("Level01", false, "Level01", "tutorial finished")]
    [InlineData("Menu", true)]
    [InlineData("Menu", true, "Menu")]
    [InlineData("Level01", true, "Level01")]
    public void The_first_scene(string expected, bool isDeveloper, string? startScene = null, string? past = null)
    {
        if (past == "older save")
            File.WriteAllText(Path.Combine(_folder, "data.txt"), "{}");
        if (past == "tutorial finished")
            using (Play.Start(Options(isDeveloper: true)))
                Prefs.Set(Game.TutorialCompletedKey, 1);

        _log.Infos.Clear();
        using Play play = Play.Start(Options(isDeveloper, startScene));
        play.Until(() => Game.IsInitialized);
        Assert.Equal(expected, Game.CurrentSceneName);
        Assert.Equal(expected, Game.gameMode!.Object.Scene!.Name);
        Assert.Equal(["Empty", expected], Scenes.Loaded.Select(scene => scene.Name));
        Assert.False(LoadingScreen.Inst.RootGroup.Object.Active);
    }

    [Fact]
    public void What_is_not_built_says_so_once()
    {
        using Play play = Play.Start();
        Game.LoadLevel("Level01").Forget();
        play.Until(() => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level01");
        string[] names = [.. _log.Infos.Where(line => line.StartsWith("not built: "))];
        Assert.Contains("not built: StoreManager", names);
        Assert.Equal(names.Distinct(), names);
    }

    [Theory]
    [InlineData("1.2.0", "1.0.0")]
    [InlineData("1.2.0", "1.3.0")]
    [InlineData("1.3.0", "1.2.0", "Later", "Update")]
    [InlineData("1.10.0", "1.2.1", "Update")]
    public void The_new_version_dialog(string latest, string oldest, params string[] buttons)
    {
        using Play play = Play.Start();
        MessageScreenData? dialog = NewVersionDialog.For(new() { LatestVersion = latest, MinAllowedVersion = oldest }, "1.2.0");
        Assert.Equal(buttons, dialog?.Buttons.Select(button => button.Text) ?? []);
        Assert.NotEqual(true, dialog?.CanCloseWithBackground);
    }

    StartOptions Options(bool isDeveloper, string? scene = null) => new() { Data = _folder, Developer = isDeveloper, Scene = scene };
}
