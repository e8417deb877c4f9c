using Mirevale.Core.Storage;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;
using Mirevale.Menus.Levels;
using Mirevale.Menus.Main;
using Mirevale.Menus.Minigames;
using Mirevale.Menus.PlayModes;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests;

/// <summary>A new player's first evening, as the game is delivered.</summary>
public class RoadTests
{
    static readonly string[] Groups = ["Levels", "Shootout", "Daredevil", "Wheels"];

    [Fact]
    public void What_is_won_is_there_at_the_next_start()
    {
        using var folder = new PlayerFolder();
        float bestTime;
        using (Play play = Start())
        {
            Assert.Equal(("prod", "Tutorial_New"), (Game.GameConfigId, Game.CurrentSceneName));
            PlayTests.Win(play);
            Claim(play);
            Assert.Equal("300", ShownMoney());
            Enter(play, "Level01");
            PlayTests.Win(play);
            Claim(play);
            Assert.Equal("900", ShownMoney());    // with the duck on the way
            bestTime = Record("Level01").BestTime;
        }

        using (Play play = Start())
        {
            Assert.True(Game.IsMenu);
            play.Wait(1);
            Assert.Equal("900", ShownMoney());
            Tap(play, "Play");
            Assert.Equal(3, ShownStars("Level01"));
            Assert.Equal((1, 1, bestTime), (Record("Level01").Starts, Record("Level01").Wins, Record("Level01").BestTime));
        }
    }

    /// <summary>A tap fails if anything lies over what is tapped, so nothing stands between one win and the next.</summary>
    [Fact]
    public void Each_win_pays_for_the_next_level_until_all_are_won()
    {
        using var folder = new PlayerFolder();
        using Play play = Start();
        WinAtOnce(play);
        foreach (LevelInfo level in Assets.Get<SO_LevelGroup>($"Levels/_Groups/{Groups[0]}")!.levels)
        {
            Assert.Equal(LevelManager.Inst.TotalStars >= 9, OffersNewPlayMode());
            Enter(play, level.Id);
            WinAtOnce(play);
        }

        foreach (string mode in Groups[1..])
        {
            SeeOtherPlayModes(play);
            if (mode == "Wheels")
                play.Drag(new(1000, 360), new(400, 360), 0.3);    // it lies further to the right
            Tap(play, mode);
            for (int screen = 0; screen < 2; screen++)
            {
                play.Hold(Key.Escape, 0.1);
                play.Wait(0.5);
            }
            foreach (LevelInfo level in Assets.Get<SO_LevelGroup>($"Levels/_Groups/{mode}")!.levels)
            {
                Enter(play, level.Id);
                WinAtOnce(play);
            }
        }
        SeeOtherPlayModes(play);
        Tap(play, "The jungle");
        play.Wait(2);
        for (int screen = 0; screen < 2; screen++)
        {
            play.Hold(Key.Escape, 0.1);
            play.Wait(0.5);
        }
        Assert.False(OffersNewPlayMode());
        List<LevelInfo> levels = [.. Groups.SelectMany(static group => Assets.Get<SO_LevelGroup>($"Levels/_Groups/{group}")!.levels)];
        int earned = 300 + levels.Sum(static level => Worth(level).Pay), spent = levels.Where(static level => level.DefaultLevelState == LevelState.Locked).Sum(static level => Worth(level).Price);
        Assert.Equal((3 * (1 + levels.Count), earned - spent), (LevelManager.Inst.TotalStars, Money()));
    }

    /// <summary>The window closes or the power fails: before the win screen opens, while its stars land, while the money flies, or after the player has left without seeing it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(2.5)]
    [InlineData(5, "Claim")]
    [InlineData(5, "Restart")]
    [InlineData(0.1, "pause", "Menu")]
    public void However_a_win_is_left_it_pays_once(double secondsAfterWin, params string[] buttons)
    {
        using var folder = new PlayerFolder();
        string closed = Path.Combine(Files.Data, "closed"), cutOff = Path.Combine(Files.Data, "cut off");
        Files.Data = closed;
        using (Play play = Start())
        {
            WinAtOnce(play);
            Enter(play, "Level01");
            GameSystem.inst.EndGameplay(GameResult.Win, new());
            play.Wait(secondsAfterWin);
            foreach (string button in buttons)
                Tap(play, button);
            FileUtils.CopyDirectory(closed, cutOff, overwrite: false);
        }
        foreach (string left in (string[])[closed, cutOff, cutOff])
        {
            Files.Data = left;
            using Play next = Start();
            Assert.Equal((1, 800), (Record("Level01").Wins, Money()));
        }
    }

    /// <summary>He has taken today's present before.</summary>
    static Play Start()
    {
        Play play = Play.Start(new StartOptions { Data = Files.Data });
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.Data.Other.LastCollectDailyTime = Clock.UtcNow;
        return play;
    }

    /// <summary>They open by themselves once he has won all that he was playing.</summary>
    static void SeeOtherPlayModes(Play play)
    {
        Assert.True(OffersNewPlayMode());
        play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(PlayModeScreen), out _));
        play.Wait(0.6);
    }

    static void Tap(Play play, string name)
    {
        play.Tap(name);
        play.Wait(0.6);
    }

    /// <summary>From the menu, where the levels are open after a win, and buys it first if it is locked.</summary>
    static void Enter(Play play, string level)
    {
        if (!ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _))
            Tap(play, "Play");
        LevelButton button = Button(level);
        if (button.LevelName.Object.ToWorld(default).Y < 50)
            play.Drag(new(640, 200), new(640, 600), 0.3);    // it lies further down
        string name = button.LevelName.Text;
        if (Record(level).State == MapLockState.Locked)
        {
            Tap(play, name);
            play.Tap("Yes", within: 1);
            play.Wait(0.6);
        }
        Tap(play, name);
        play.Until(() => Game.CurrentSceneName == level && Game.gameMode is { IsRunning: true });
    }

    static void WinAtOnce(Play play)
    {
        GameSystem.ForceWin();
        play.Wait(3);
        Claim(play);
    }

    static void Claim(Play play)
    {
        Assert.Single(All<RewardDrawerCurrency>(), static pay => pay.GetInParents<WinScreen>() != null);
        play.Tap("Claim");
        play.Until(static () => Game.IsMenu || Wheel != null);
        if (Wheel is { } wheel)
            PassWheel(play, wheel);
        play.Wait(2);
    }

    /// <summary>It comes after each third win, and the first time it can't be skipped.</summary>
    static void PassWheel(Play play, MinigameScreen wheel)
    {
        play.Wait(1);
        play.Hold(wheel.SkipButton.Object.ActiveInScene ? Key.Escape : Key.Space, 0.1);
        play.Until(static () => Game.IsMenu || GameSystem.IsMinigame);
        if (Game.IsMenu)
            return;
        GameSystem.ForceWin();
        play.Wait(3);
        play.Tap("Claim");
        play.Until(static () => Game.IsMenu);
    }

    static MinigameScreen? Wheel => Scenes.First<MinigameScreen>();

    /// <summary>What a first win with all stars pays, and what a locked level costs.</summary>
    static (int Pay, int Price) Worth(LevelInfo level) => level.difficulty!.Name switch { "Easy" => (500, 200), "Normal" => (700, 300), _ => (950, 400) };

    static LevelData Record(string level) => LevelManager.Inst.GetLevelData(level);

    static LevelButton Button(string level) => All<LevelButton>().Find(button => button.Info.Id == level)!;

    static bool OffersNewPlayMode() => MainMenuCanvas.inst!.PlayModeButton.Badge.Root.Object.Active;

    static int Money() => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static string ShownMoney() => All<CurrencyText>().Find(counter => counter.CurrencyType == CurrencyType.Money)!.Text.Text;

    static int ShownStars(string level) => Button(level).Stars.Object.Children.Count(star => star.Get<Image>()!.Sprite == Assets.Get<Sprite>("UI/star#gold"));

    static List<T> All<T>() where T : Component
    {
        var all = new List<T>();
        Scenes.All(all);
        return all;
    }
}
