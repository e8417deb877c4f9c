using Mirevale.Core.Modes;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Core;

public sealed class ScenesTests : IDisposable
{
    readonly EngineLines _log = new();

    public void Dispose() => _log.Dispose();

    [Fact]
    public void From_the_menu_to_a_level_and_back()
    {
        using Play play = Play.Start();
        Game.LoadLevel("Level01").Forget();
        UntilStarted(play, GameModeType.Game);
        Clock.Pause(this);
        Game.LoadMenu().Forget();
        UntilStarted(play, GameModeType.Menu);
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
    public void Of_several_wishes_at_once_the_first_and_the_last_are_granted(string wishes, string loaded)
    {
        using Play play = Play.Start();
        foreach (string wish in wishes.Split(' '))
            (wish switch { "Menu" => Game.LoadMenu(), "again" => Game.ReloadScene(), _ => Game.LoadLevel(wish) }).Forget();
        UntilStarted(play, loaded.EndsWith("Menu") ? GameModeType.Menu : GameModeType.Game);
        Assert.Equal(loaded.Split(' ').Select(scene => $"'Empty' -> '{scene}'"), SceneChanges().Where(change => change.StartsWith("'Empty'")));
    }

    [Theory]
    [InlineData("Meeting", "GameMode not found!")]
    [InlineData("Nowhere", "There is no scene 'Nowhere'.")]
    public void A_scene_that_cannot_be_played_is_left_for_the_menu(string scene, string error)
    {
        using Play play = Play.Start();
        play.AllowError(error);
        Game.LoadLevel(scene).Forget();
        UntilStarted(play, GameModeType.Menu);
        Assert.Single(_log.Errors, line => line.StartsWith("[Game]") && line.Contains(error));
        Assert.Equal(["Empty", "Menu"], Scenes.Loaded.Select(loaded => loaded.Name));
    }

    [Fact]
    public void A_level_that_fails_to_start_says_so_and_is_left_for_the_menu()
    {
        using Play play = Play.Start();
        play.AllowError("FailedToLoadMap");
        Assets.Get<LevelInfo>("Levels/Level01")!.Inventory = null!;
        Game.LoadLevel("Level01").Forget();
        UntilStarted(play, GameModeType.Game);
        play.Wait(1);
        Assert.StartsWith("This level could not be loaded.", Scenes.First<MessageScreen>()!.MessageText.Text);
        play.Tap("OK");
        play.Until(() => Game.IsMenu);
    }

    [Fact]
    public void Without_a_menu_there_is_no_way_out()
    {
        using Play play = Play.Start();
        play.AllowError("Game Exception");
        Game.Inst.musicManager = null!;
        Game.LoadLevel("Level01").Forget();
        Assert.Equal("The program has ended.", Assert.Throws<PlayFailedException>(() => play.Wait(5)).Message);
        Assert.True(LoadingScreen.Inst.RootGroup.Object.Active);
        Assert.Equal(new NullReferenceException().Message, LoadingScreen.Inst.ProgressbarText!.Text);
    }

    [Fact]
    public void Scenes_leave_nothing_behind()
    {
        using Play play = Play.Start();
        (int objects, int taken, long bytes) = ChangeScenes(10);
        (int laterObjects, int laterTaken, long laterBytes) = ChangeScenes(40);
        Assert.Equal((objects, taken), (laterObjects, laterTaken));
        Assert.InRange(laterBytes - bytes, -1_000_000, 1_000_000);

        (int, int, long) ChangeScenes(int times)
        {
            for (int i = 0; i < times; i += 2)
            {
                Game.LoadLevel("Level01").Forget();
                UntilStarted(play, GameModeType.Game);
                Game.LoadMenu().Forget();
                UntilStarted(play, GameModeType.Menu);
            }
            return (GameCommands.ObjectCount, Pool.inst.TakenCount, GC.GetTotalMemory(forceFullCollection: true));
        }
    }

    /// <summary>Until then the loading screen covers everything.</summary>
    static void UntilStarted(Play play, GameModeType mode)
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
