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
    public void Every_star_that_lands_makes_the_pay_more()
    {
        using Play play = Playing.Open();
        WinScreen_Default screen = Win(play, new RewardCurrency(new Currency(CurrencyType.Money, 40)));
        var shown = new List<string>();
        play.Until(() =>
        {
            string texts = string.Join(' ', Rewards(screen));
            if (shown.LastOrDefault() != texts)
                shown.Add(texts);
            return shown.Count == 4;
        });
        Assert.Equal(["50 50", "50 200", "50 400", "100 500"], shown);
        screen.ClaimButton.Click();
        screen.RestartButton.Click();
        play.Until(() => Game.CurrentSceneName == Game.MenuScene);
        Assert.Equal(600, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    [Theory]
    [InlineData(VideoReplayState.Recording, false)]
    [InlineData(VideoReplayState.ReadyForConcatenation, true)]
    public void A_replay_is_offered_once_it_is_recorded(VideoReplayState state, bool isOffered)
    {
        using Play play = Playing.Open();
        Game.Inst.VideoReplayManager.State.Value = state;
        VideoReplayDrawer replay = Win(play).VideoReplayDrawer!;
        Assert.Equal((isOffered, isOffered), (replay.RootGroup.Active, replay.PreviewImage.Texture != null));
    }

    [Fact]
    public void Who_doesn_t_wait_for_his_stars_hurries_them_before_he_claims()
    {
        using Play play = Playing.Open();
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
    [InlineData("Minigame_Sky")]      // it may come between the last of them and the menu
    public void Who_has_won_all_levels_of_a_kind_sees_what_else_there_is_to_play(string last)
    {
        using Play play = StartWhereAllAreWon(last, wins: 0);
        WinAndClaim(play);
        play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(PlayModeScreen), out _));
        Assert.Equal("All won! What next?", Scenes.First<PlayModeScreen>()!.Title.Text);
    }

    [Fact]
    public void Who_wins_one_of_them_again_chooses_there_again()
    {
        using Play play = StartWhereAllAreWon("Level01", wins: 1);
        WinAndClaim(play);
        play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _));
    }

    [Fact]
    public void A_key_that_was_down_before_the_level_was_lost_presses_nothing()
    {
        using Play play = Playing.Open();
        GameSystem lost = Level;
        play.Press(Key.Space);
        play.Wait(0.2);
        Level.ShowFailureScreen(GameFailure.OutOfTime, useDelay: false);
        play.Wait(1);
        play.Release(Key.Space);
        play.Wait(2);
        Assert.Same(lost, Level);
        play.Hold(Key.Space, 0.05);
        play.Until(() => Level != lost);
    }

    /// <summary>It is said why; only who died himself may go on, and a loss counts once, when he can't any more.</summary>
    [Theory]
    [InlineData(GameFailure.PlayerDied, "You died", "3 2 1")]
    [InlineData(GameFailure.OutOfTime, "Time's up", "")]
    [InlineData(GameFailure.AllyDied, "Your friend died", "")]
    public void A_loss_counts_when_the_offer_is_over(GameFailure failure, string why, string seconds)
    {
        using Play play = Playing.Open();
        using var ends = new LevelEnds();
        LoseScreen_Default screen = Lose(play, failure);
        var shown = new List<string>();
        play.Until(() =>
        {
            if (screen.RespawnGroup.Active && shown.LastOrDefault() != screen.RespawnTimerText.Text)
                shown.Add(screen.RespawnTimerText.Text);
            return screen.RestartButton.Object.ActiveInScene;
        });
        Assert.Equal(why, screen.LoseText.Text);
        Assert.Equal(seconds, string.Join(' ', shown));
        Assert.Equal((GameState.AfterGameplay, GameResult.Lose), (Level.State, Level.Result));
        Assert.Equal(["Lose"], ends.Results);
    }

    [Fact]
    public void An_ad_brings_the_player_back_each_time()
    {
        using Play play = Playing.Open();
        using var ends = new LevelEnds();
        for (int i = 0; i < 2; i++)
        {
            AdManager.Inst = new Ads { Answer = AdShowResponseType.Error };
            LoseScreen_Default screen = Lose(play, GameFailure.PlayerDied);
            play.Until(() => screen.RespawnTimerText.Text == "2");
            screen.RespawnButton.Click();
            play.Until(() => screen.RespawnTimerText.Text == "1");
            AdManager.Inst = new Ads { Answer = AdShowResponseType.Success };
            screen.RespawnButton.Click();
            play.Until(() => !screen.Exists());
            Assert.True(GameplayUI.inst.Root.Object.Active);
            Assert.Equal((SCondition.alive, GameState.BeforeGameplay), (LevelController.instance.Player.controller.condition, Level.State));
        }
        Assert.Empty(ends.Results);
    }

    /// <summary>Who is late by less than is shown doesn't read that he was in time.</summary>
    [Theory]
    [InlineData(10, LevelStarType.Time, "2.0 / 12.0")]
    [InlineData(1.64f, LevelStarType.Health, "2.1 / 2.0")]
    public void Earned_stars_come_first_and_each_says_what_it_takes(float goalTime, LevelStarType second, string time)
    {
        using Play play = Playing.Open();
        Level.CurrentLevelInfo.goalTime = goalTime;
        LevelController.instance.Player.controller.health = 1;
        Playing.SetOff();
        play.Wait(2);
        GameSystem.ForceWin();
        play.Wait(3);
        List<LevelStarDrawer> stars = Scenes.First<WinScreen_Default>()!.StarDrawers;
        int earned = second == LevelStarType.Time ? 1 : 0;
        Assert.Equal([(LevelStarType.Completion, 1), (second, earned)], stars.Take(2).Select(static star => (star.StarType, star.FullImage.Color.A)));
        Assert.EndsWith(time, stars.Single(static star => star.StarType == LevelStarType.Time).BottomText.Text);
        Assert.EndsWith("1 / 90%", stars.Single(static star => star.StarType == LevelStarType.Health).BottomText.Text);
    }

    /// <summary>The clock goes on during a pause.</summary>
    [Fact]
    public void A_level_that_ends_behind_the_pause_closes_it()
    {
        using Play play = Playing.Open();
        (Level.CurrentLevelInfo.hasTimeLimit, Level.CurrentLevelInfo.timeLimit) = (true, 2);
        Playing.SetOff();
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        play.Tap("Levels");
        play.Wait(2);
        var open = new List<UIContainer>();
        ScreenManager.inst.GetAllInChildren(open);
        Assert.IsType<LoseScreen_Default>(Assert.Single(open, static screen => screen.IsOpen));
        GameSystem lost = Level;
        play.Hold(Key.Space, 0.1);
        play.Until(() => Level != lost);
    }

    /// <summary>And all his places for boxes are taken.</summary>
    /// <param name="wins">Of each level.</param>
    static Play StartWhereAllAreWon(string scene, int wins)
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
        ScreenManager.inst.OnScreenCreated += Suggest;
        Level.ShowFailureScreen(failure, useDelay: false);
        UIContainer? screen = null;
        play.Until(() => ScreenManager.inst.TryGetScreen(typeof(LoseScreen_Default), out screen));
        ScreenManager.inst.OnScreenCreated -= Suggest;
        return (LoseScreen_Default)screen!;

        static void Suggest(UIContainer screen) => ((LoseScreen_Default)screen).SuggestRespawn = true;
    }

    static IEnumerable<string> Rewards(WinScreen_Default screen)
    {
        var drawers = new List<RewardDrawerCurrency>();
        screen.GetAllInChildren(drawers);
        return drawers.Select(static drawer => drawer.CurrencyText.Text);
    }

    class Ads : AdManager
    {
        public AdShowResponseType Answer;

        public override Task<AdShowResponse> Show(string adType, string placement) => Task.FromResult(new AdShowResponse(Answer));
    }
}
