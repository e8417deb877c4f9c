using Mirevale.Data.Records;
using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;
using Mirevale.Menus.Minigames;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Minigames;
using Mirevale.Tests.Hud;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Minigames;

public class MinigameScreenTests
{
    static GameplayData SavedGameplay => Game.Data.Gameplay;

    static MinigameManager Manager => Game.Inst.minigameManager;

    static bool IsOpen => ScreenManager.inst.TryGetScreen(typeof(MinigameScreen), out _);

    /// <summary>A save may come from a version with more minigames.</summary>
    [Theory]
    [InlineData(0, "Minigame_Cannon", 1)]
    [InlineData(4, "Minigame_Train", -1)]
    [InlineData(9, "Minigame_", -1)]
    public void Minigames_are_played_in_order_and_then_at_random(int index, string minigame, int next)
    {
        using Play play = Menu.Open();
        (SavedGameplay.ExplicitMinigameIndex, SavedGameplay.MinigameMilestoneLevelCompletes) = (index, 4);
        Assert.True(Manager.TryShowMinigameScreen());
        Spin(play);
        Assert.StartsWith(minigame, Game.CurrentSceneName);
        Assert.Equal((next, 1, 0), (SavedGameplay.ExplicitMinigameIndex, SavedGameplay.MinigamesPlayed, SavedGameplay.MinigameMilestoneLevelCompletes));
        play.Wait(App.BeforeQuit());
        Assert.Equal(2, SavedGameplay.MinigameMilestoneLevelCompletes);   // closing the game now brings another minigame after the next win
    }

    /// <summary>Once started, a minigame counts as played.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 0)]
    public void Leaving_a_minigame_before_it_starts_brings_another_after_the_next_win(bool hasStarted, int wins)
    {
        using Play play = Menu.Open();
        SavedGameplay.MinigameMilestoneLevelCompletes = 3;
        Manager.TryShowMinigameScreen();
        Spin(play);
        play.Until(static () => Game.gameMode is { IsRunning: true });
        if (hasStarted)
        {
            play.Hold(Key.Space, 0.5);
            play.Until(static () => GameSystem.inst.State == GameState.Gameplay);
        }
        GameSystem.inst.GotoMenu().Forget();
        Assert.Equal(wins, SavedGameplay.MinigameMilestoneLevelCompletes);
    }

    [Theory]
    [InlineData(1, "1/3 2/3", "Keep winning to play a minigame. Levels to go: 1")]
    [InlineData(2, "2/3 3/3", null)]
    [InlineData(3, "3/3 3/3", null)]
    public void Progress_bar_fills_with_each_win_until_the_next_minigame(int wins, string counts, string? message)
    {
        using Play play = TestLevel.Open();
        SavedGameplay.MinigameMilestoneLevelCompletes = wins;
        GameSystem.ForceWin();
        Assert.Equal(wins + 1, SavedGameplay.MinigameMilestoneLevelCompletes);   // the win counts even if the player leaves before the end screen
        play.Until(static () => Scenes.First<MinigameMilestoneDrawer>() != null);
        MinigameMilestoneDrawer bar = Scenes.First<MinigameMilestoneDrawer>()!;
        string before = bar.Text.Text;
        play.Wait(3);
        Assert.Equal(counts, $"{before} {bar.Text.Text}");
        bar.InfoButton.Click();
        play.Wait(0.5);
        Assert.Equal(message, Scenes.First<MessageScreen>()?.MessageText.Text);
    }

    [Fact]
    public void Only_the_first_minigame_is_mandatory_and_the_player_continues_after_each()
    {
        using Play play = TestLevel.Open();
        WinAndRestart(play);
        play.Hold(Key.Escape, 0.1);
        play.Wait(1);
        Assert.True(IsOpen);
        Spin(play);

        play.Until(static () => Game.gameMode is { IsRunning: true });
        GameSystem.ForceWin();
        play.Wait(3);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.CurrentSceneName == "Test_Objectives" && Game.gameMode is { IsRunning: true });
        GameSystem previousLevel = GameSystem.inst;
        WinAndRestart(play);
        play.Hold(Key.Escape, 0.1);
        play.Until(() => GameSystem.inst != previousLevel);
        Assert.Equal(("Test_Objectives", 1, 0), (Game.CurrentSceneName, SavedGameplay.MinigamesPlayed, SavedGameplay.MinigameMilestoneLevelCompletes));
    }

    [Fact]
    public void No_minigame_is_offered_if_there_are_none()
    {
        using Play play = TestLevel.Open();
        Game.contentManager.LevelInfos.RemoveAll(static level => level.levelType == LevelType.Minigame);
        SavedGameplay.MinigameMilestoneLevelCompletes = 3;
        GameSystem.ForceWin();
        play.Wait(3);
        Assert.False(Scenes.First<MinigameMilestoneDrawer>(includeInactive: true)!.Object.Active);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.IsMenu);
    }

    /// <summary>The server's settings may ask for zero wins between two minigames.</summary>
    [Fact]
    public void Minigame_never_leads_straight_into_another()
    {
        using Play play = Menu.Open();
        Game.RemoteConfigs.Merge("Minigames", new() { ["LevelCompletionsGoal"] = 0 });
        Assert.False(Manager.TryShowMinigameScreen());
    }

    /// <summary>Wins for the third time since the last minigame, so restarting opens the minigame wheel first.</summary>
    static void WinAndRestart(Play play)
    {
        SavedGameplay.MinigameMilestoneLevelCompletes = 2;
        GameSystem.ForceWin();
        play.Wait(4);
        play.Hold(Key.R, 0.1);
        play.Until(static () => IsOpen);
        play.Wait(1);
    }

    static void Spin(Play play)
    {
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => GameSystem.IsMinigame, within: 10);
    }
}
