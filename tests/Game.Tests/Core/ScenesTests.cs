using Mirevale.Core.Modes;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Core;

public sealed class ScenesTests : IDisposable
{
    readonly EngineLogRecorder _log = new();

    public void Dispose() => _log.Dispose();

    [Fact]
    public void Players_can_switch_between_menu_and_levels()
    {
        using Play play = Play.Start();
        Game.LoadLevel("Level01").Forget();
        WaitForMode(play, GameModeType.Game);
        Clock.Pause(this);
        Game.LoadMenu().Forget();
        WaitForMode(play, GameModeType.Menu);
        Assert.Equal(1, Clock.Scale);
        Game.LoadMenu().Forget();
        play.Frames(2);
        Assert.True(Game.IsMenu);
        Assert.Equal(["'Menu' -> 'Empty'", "'Empty' -> 'Level01'", "'Level01' -> 'Empty'", "'Empty' -> 'Menu'"], SceneChanges());
    }

    [Theory]
    [InlineData("Level01 Menu Tutorial_New again", "Level01 Tutorial_New")]
    [InlineData("Level01 Menu", "Level01 Menu")]
    [InlineData("Level01 Level01", "Level01")]
    [InlineData("again", "Menu")]
    public void Only_the_first_and_last_of_several_requested_scenes_load(string requests, string loaded)
    {
        using Play play = Play.Start();
        foreach (string request in requests.Split(' '))
            (request switch { "Menu" => Game.LoadMenu(), "again" => Game.ReloadScene(), _ => Game.LoadLevel(request) }).Forget();
        WaitForMode(play, loaded.EndsWith("Menu") ? GameModeType.Menu : GameModeType.Game);
        Assert.Equal(loaded.Split(' ').Select(scene => $"'Empty' -> '{scene}'"), SceneChanges().Where(change => change.StartsWith("'Empty'")));
    }

    [Theory]
    [InlineData("EngineDemo", "GameMode not found!")]
    [InlineData("Nowhere", "There is no scene 'Nowhere'.")]
    public void Invalid_scenes_return_to_the_menu(string scene, string error)
    {
        using Play play = Play.Start();
        play.AllowError(error);
        Game.LoadLevel(scene).Forget();
        WaitForMode(play, GameModeType.Menu);
        Assert.Single(_log.Errors, line => line.StartsWith("[Game]") && line.Contains(error));
        Assert.Equal(["Empty", "Menu"], Scenes.Loaded.Select(loaded => loaded.Name));
    }

    [Fact]
    public void A_level_that_fails_to_load_shows_an_error_and_returns_to_the_menu()
    {
        using Play play = Play.Start();
        play.AllowError("FailedToLoadMap");
        Assets.Get<LevelInfo>("Levels/Level01")!.Inventory = null!;
        Game.LoadLevel("Level01").Forget();
        WaitForMode(play, GameModeType.Game);
        play.Wait(1);
        Assert.StartsWith("Couldn't load this level.", Scenes.First<MessageScreen>()!.MessageText.Text);
        play.Tap("OK");
        play.Until(() => Game.IsMenu);
    }

    [Fact]
    public void The_game_ends_if_the_menu_fails_to_load()
    {
        using Play play = Play.Start();
        play.AllowError("Game Exception");
        Game.Inst.musicManager = null!;
        Game.LoadLevel("Level01").Forget();
        Assert.Equal("The game has quit.", Assert.Throws<PlayFailedException>(() => play.Wait(5)).Message);
        Assert.True(LoadingScreen.Inst.RootGroup.Object.Active);
        Assert.Equal(new NullReferenceException().Message, LoadingScreen.Inst.ProgressbarText!.Text);
    }

    [Fact]
    public void Changing_scenes_does_not_leak_objects_or_memory()
    {
        using Play play = Play.Start();
        (int objects, int pooled, long bytes) = ChangeScenes(10);
        (int laterObjects, int laterPooled, long laterBytes) = ChangeScenes(40);
        Assert.Equal((objects, pooled), (laterObjects, laterPooled));
        Assert.InRange(laterBytes - bytes, -1_000_000, 1_000_000);

        (int, int, long) ChangeScenes(int count)
        {
            for (int i = 0; i < count; i += 2)
            {
                Game.LoadLevel("Level01").Forget();
                WaitForMode(play, GameModeType.Game);
                Game.LoadMenu().Forget();
                WaitForMode(play, GameModeType.Menu);
            }
            return (GameCommands.ObjectCount, Pool.inst.TakenCount, GC.GetTotalMemory(forceFullCollection: true));
        }
    }

    /// <summary>Waits until the loading screen disappears, then checks the game mode.</summary>
    static void WaitForMode(Play play, GameModeType mode)
    {
        Assert.True(LoadingScreen.Inst.RootGroup.Object.Active);
        play.Until(() => !LoadingScreen.Inst.RootGroup.Object.Active);
        Assert.Equal(mode, Game.gameMode!.gameModeType);
        Assert.True(Game.gameMode.IsRunning);
    }

    IEnumerable<string> SceneChanges() =>
        from line in _log.Infos
        let change = line.Split("OnActiveSceneChanged ")
        where change.Length > 1
        select change[1];
}
