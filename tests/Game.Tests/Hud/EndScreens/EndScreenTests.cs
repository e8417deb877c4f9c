using Korvo.Ads.Core;
using Mirevale.Economy;
using Mirevale.Gameplay;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Hud;
using Mirevale.Hud.EndScreens;
using Mirevale.Menus.Levels;
using Mirevale.Menus.PlayModes;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Ads;
using Mirevale.Services.Replays;
using Mirevale.Tests.Gameplay;
using Mirevale.Ui.Media.Videos;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Hud.EndScreens;

public class EndScreenTests
{
    static GameSystem Level => GameSystem.inst;

    [Fact]
    public void Rewards_grow_with_each_star_that_lands()
    {
        using Play play = TestLevel.Open();
        WinScreen_Default screen = Win(play, new RewardCurrency(new Currency(CurrencyType.Money, 40)));
        var displayedTexts = new List<string>();
        play.Until(() =>
        {
            string texts = string.Join(' ', GetRewardTexts(screen));
            if (displayedTexts.LastOrDefault() != texts)
                displayedTexts.Add(texts);
            return displayedTexts.Count == 4;
        });
        Assert.Equal(["50 50", "50 200", "50 400", "100 500"], displayedTexts);
        screen.ClaimButton.Click();
        screen.RestartButton.Click();
        play.Until(() => Game.CurrentSceneName == Game.MenuScene);
        Assert.Equal(600, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    [Theory]
    [InlineData(VideoReplayState.Recording, false)]
    [InlineData(VideoReplayState.ReadyForConcatenation, true)]
    public void Replay_appears_once_it_has_been_recorded(VideoReplayState state, bool isOffered)
    {
        using Play play = TestLevel.Open();
        Game.Inst.VideoReplayManager.State.Value = state;
        VideoReplayDrawer replay = Win(play).VideoReplayDrawer!;
        Assert.Equal((isOffered, isOffered), (replay.RootGroup.Active, replay.PreviewImage.Texture != null));
    }

    [Fact]
    public void First_press_skips_the_star_animation_and_second_claims_the_rewards()
    {
        using Play play = TestLevel.Open();
        WinScreen_Default screen = Win(play);
        play.Wait(0.3);
        play.Hold(Key.Space, 0.05);
        play.Wait(0.4);
        Assert.All(screen.StarDrawers, static star => Assert.Equal(1, star.FullImage.Color.A));
        play.Wait(2);
        Assert.True(screen.IsOpen);
        play.Hold(Key.Space, 0.05);
        play.Until(() => Game.IsMenu);
        Assert.Equal(500, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    [Theory]
    [InlineData("Level01")]
    [InlineData("Minigame_Sky")]   // a minigame can come after the last level
    public void Winning_the_last_level_suggests_other_play_modes(string lastLevel)
    {
        using Play play = StartWithAllLevelsWon(lastLevel, wins: 0);
        WinAndClaim(play);
        play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(PlayModeScreen), out _));
        Assert.Equal("Levels beaten! What's next?", Scenes.First<PlayModeScreen>()!.Title.Text);
    }

    [Fact]
    public void Winning_a_level_again_opens_the_level_selection()
    {
        using Play play = StartWithAllLevelsWon("Level01", wins: 1);
        WinAndClaim(play);
        play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _));
    }

    [Fact]
    public void Key_held_since_before_the_loss_presses_no_button()
    {
        using Play play = TestLevel.Open();
        GameSystem lostLevel = Level;
        play.Press(Key.Space);
        play.Wait(0.2);
        Level.ShowFailureScreen(GameFailure.OutOfTime, useDelay: false);
        play.Wait(1);
        play.Release(Key.Space);
        play.Wait(2);
        Assert.Same(lostLevel, Level);
        play.Hold(Key.Space, 0.05);
        play.Until(() => Level != lostLevel);
    }

    /// <summary>Only players who have died are offered a respawn. The loss doesn't count until the offer ends.</summary>
    [Theory]
    [InlineData(GameFailure.PlayerDied, "You died", "3 2 1")]
    [InlineData(GameFailure.OutOfTime, "Time's up", "")]
    [InlineData(GameFailure.AllyDied, "Your friend died", "")]
    public void Loss_counts_once_the_respawn_offer_ends(GameFailure failure, string expectedReason, string expectedCountdown)
    {
        using Play play = TestLevel.Open();
        using var levelEnds = new LevelEndRecorder();
        LoseScreen_Default screen = Lose(play, failure);
        var displayedTexts = new List<string>();
        play.Until(() =>
        {
            if (screen.RespawnGroup.Active && displayedTexts.LastOrDefault() != screen.RespawnTimerText.Text)
                displayedTexts.Add(screen.RespawnTimerText.Text);
            return screen.RestartButton.Object.ActiveInScene;
        });
        Assert.Equal(expectedReason, screen.LoseText.Text);
        Assert.Equal(expectedCountdown, string.Join(' ', displayedTexts));
        Assert.Equal((GameState.AfterGameplay, GameResult.Lose), (Level.State, Level.Result));
        Assert.Equal(["Lose"], levelEnds.Results);
    }

    [Fact]
    public void Watching_an_ad_respawns_the_player_every_time()
    {
        using Play play = TestLevel.Open();
        using var levelEnds = new LevelEndRecorder();
        for (int i = 0; i < 2; i++)
        {
            AdManager.Inst = new FakeAds { Response = AdShowResponseType.Error };
            LoseScreen_Default screen = Lose(play, GameFailure.PlayerDied);
            play.Until(() => screen.RespawnTimerText.Text == "2");
            screen.RespawnButton.Click();
            play.Until(() => screen.RespawnTimerText.Text == "1");
            AdManager.Inst = new FakeAds { Response = AdShowResponseType.Success };
            screen.RespawnButton.Click();
            play.Until(() => !screen.Exists());
            Assert.True(GameplayUI.inst.Root.Object.Active);
            Assert.Equal((SCondition.alive, GameState.BeforeGameplay), (LevelController.instance.Player.controller.condition, Level.State));
        }
        Assert.Empty(levelEnds.Results);
    }

    /// <summary>Near misses are rounded up, so they don't look like a success.</summary>
    [Theory]
    [InlineData(10, LevelStarType.Time, "2.0 / 12.0")]
    [InlineData(1.64f, LevelStarType.Health, "2.1 / 2.0")]
    public void Earned_stars_come_first_and_all_show_their_requirements(float goalTime, LevelStarType secondStar, string expectedTime)
    {
        using Play play = TestLevel.Open();
        Level.CurrentLevelInfo.goalTime = goalTime;
        LevelController.instance.Player.controller.health = 1;
        TestLevel.LeaveStage();
        play.Wait(2);
        GameSystem.ForceWin();
        play.Wait(3);
        List<LevelStarDrawer> stars = Scenes.First<WinScreen_Default>()!.StarDrawers;
        int expectedAlpha = secondStar == LevelStarType.Time ? 1 : 0;
        Assert.Equal([(LevelStarType.Completion, 1), (secondStar, expectedAlpha)], stars.Take(2).Select(static star => (star.StarType, star.FullImage.Color.A)));
        Assert.EndsWith(expectedTime, stars.Single(static star => star.StarType == LevelStarType.Time).BottomText.Text);
        Assert.EndsWith("1 / 90%", stars.Single(static star => star.StarType == LevelStarType.Health).BottomText.Text);
    }

    /// <summary>The countdown continues while the game is paused.</summary>
    [Fact]
    public void Level_that_ends_during_a_pause_closes_the_pause_screen()
    {
        using Play play = TestLevel.Open();
        (Level.CurrentLevelInfo.hasTimeLimit, Level.CurrentLevelInfo.timeLimit) = (true, 2);
        TestLevel.LeaveStage();
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        play.Tap("Levels");
        play.Wait(2);
        var openScreens = new List<UIContainer>();
        ScreenManager.inst.GetAllInChildren(openScreens);
        Assert.IsType<LoseScreen_Default>(Assert.Single(openScreens, static screen => screen.IsOpen));
        GameSystem lostLevel = Level;
        play.Hold(Key.Space, 0.1);
        play.Until(() => Level != lostLevel);
    }

    /// <summary>Marks all levels as won and fills every lootbox slot.</summary>
    /// <param name="wins">How many times each level has been won.</param>
    static Play StartWithAllLevelsWon(string scene, int wins)
    {
        Play play = Play.Start(scene);
        play.Until(() => Game.gameMode is { IsRunning: true });
        foreach (LevelInfo level in PlayModeManager.Inst.GetCurrentSelectedPlayMode()!.LevelsGroup!.levels)
            (LevelManager.Inst.GetLevelData(level.Id).BestStars, LevelManager.Inst.GetLevelData(level.Id).Wins) = (1, wins);
        while (LootboxManager.inst.CanAddLootbox)
            LootboxManager.inst.TryAddLootbox("Rare", instantUnlock: true);
        Game.Data.Other.LastCollectDailyTime = Clock.UtcNow;
        return play;
    }

    static void WinAndClaim(Play play)
    {
        GameSystem.ForceWin();
        play.Until(static () => Scenes.First<WinScreen>() != null);
        play.Wait(3);
        play.Hold(Key.Space, 0.1);
    }

    static WinScreen_Default Win(Play play, params Reward[] rewards)
    {
        Level.EndGameplay(GameResult.Win, new() { Rewards = [.. rewards], UseDelay = false });
        UIContainer? screen = null;
        play.Until(() => ScreenManager.inst.TryGetScreen(typeof(WinScreen_Default), out screen));
        return (WinScreen_Default)screen!;
    }

    internal static LoseScreen_Default Lose(Play play, GameFailure failure)
    {
        ScreenManager.inst.OnScreenCreated += SuggestRespawn;
        Level.ShowFailureScreen(failure, useDelay: false);
        UIContainer? screen = null;
        play.Until(() => ScreenManager.inst.TryGetScreen(typeof(LoseScreen_Default), out screen));
        ScreenManager.inst.OnScreenCreated -= SuggestRespawn;
        return (LoseScreen_Default)screen!;

        static void SuggestRespawn(UIContainer screen) => ((LoseScreen_Default)screen).SuggestRespawn = true;
    }

    static IEnumerable<string> GetRewardTexts(WinScreen_Default screen)
    {
        var drawers = new List<RewardDrawerCurrency>();
        screen.GetAllInChildren(drawers);
        return drawers.Select(static drawer => drawer.CurrencyText.Text);
    }

    class FakeAds : AdManager
    {
        public AdShowResponseType Response;

        public override Task<AdShowResponse> Show(string adType, string placement) => Task.FromResult(new AdShowResponse(Response));
    }
}
