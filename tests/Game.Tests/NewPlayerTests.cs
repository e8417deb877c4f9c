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

/// <summary>Plays the game like new players on their first evening, without developer options.</summary>
public class NewPlayerTests
{
    static readonly string[] Groups = ["Levels", "Shootout", "Daredevil", "Wheels"];

    [Fact]
    public void Progress_survives_a_restart()
    {
        using var folder = new TemporaryDataFolder();
        string money;
        (int Stars, float Time) best;
        using (Play play = Start())
        {
            Assert.Equal(("prod", "Tutorial_New"), (Game.GameConfigId, Game.CurrentSceneName));
            PlaythroughTests.Win(play);
            Claim(play);
            Assert.Equal("300", GetShownMoney());
            EnterLevel(play, "Level01");
            PlaythroughTests.Win(play);
            Claim(play);
            money = GetShownMoney();
            Assert.InRange(int.Parse(money), 500, 1000);   // depends on the stars, and on what lies in the way
            best = (GetRecord("Level01").BestStars, GetRecord("Level01").BestTime);
        }

        using (Play play = Start())
        {
            Assert.True(Game.IsMenu);
            play.Wait(1);
            Assert.Equal(money, GetShownMoney());
            Tap(play, "Play");
            Assert.Equal(best.Stars, GetShownStars("Level01"));
            Assert.Equal((1, 1, best.Time), (GetRecord("Level01").Starts, GetRecord("Level01").Wins, GetRecord("Level01").BestTime));
        }
    }

    /// <summary>Taps fail if anything covers their target, so this also checks that nothing gets in the player's way.</summary>
    [Fact]
    public void Each_win_pays_for_the_next_level()
    {
        using var folder = new TemporaryDataFolder();
        using Play play = Start();
        WinImmediately(play);
        foreach (LevelInfo level in Assets.Get<SO_LevelGroup>($"Levels/_Groups/{Groups[0]}")!.levels)
        {
            Assert.Equal(LevelManager.Inst.TotalStars >= 9, OffersNewPlayMode());
            EnterLevel(play, level.Id);
            WinImmediately(play);
        }

        foreach (string mode in Groups[1..])
        {
            WaitForPlayModes(play);
            if (mode == "Wheels")
                play.Drag(new(1000, 360), new(400, 360), 0.3);   // its card is further to the right
            Tap(play, mode);
            for (int screen = 0; screen < 2; screen++)
            {
                play.Hold(Key.Escape, 0.1);
                play.Wait(0.5);
            }
            foreach (LevelInfo level in Assets.Get<SO_LevelGroup>($"Levels/_Groups/{mode}")!.levels)
            {
                EnterLevel(play, level.Id);
                WinImmediately(play);
            }
        }
        WaitForPlayModes(play);
        Tap(play, "The jungle");
        play.Wait(2);
        for (int screen = 0; screen < 2; screen++)
        {
            play.Hold(Key.Escape, 0.1);
            play.Wait(0.5);
        }
        Assert.False(OffersNewPlayMode());
        List<LevelInfo> levels = [.. Groups.SelectMany(static group => Assets.Get<SO_LevelGroup>($"Levels/_Groups/{group}")!.levels)];
        int earned = 300 + levels.Sum(static level => GetRewardAndPrice(level).Pay), spent = levels.Where(static level => level.DefaultLevelState == LevelState.Locked).Sum(static level => GetRewardAndPrice(level).Price);
        Assert.Equal((3 * (1 + levels.Count), earned - spent), (LevelManager.Inst.TotalStars, GetMoney()));
    }

    /// <summary>Closes the game or cuts the power before the win screen opens, while it shows stars and money, or after the player has left it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(2.5)]
    [InlineData(5, "Continue")]
    [InlineData(5, "Restart")]
    [InlineData(0.1, "pause", "Menu")]
    public void Wins_pay_exactly_once_however_the_level_is_left(double secondsAfterWin, params string[] buttons)
    {
        using var folder = new TemporaryDataFolder();
        string closedGameFolder = Path.Combine(Files.Data, "closed"), powerCutFolder = Path.Combine(Files.Data, "cut off");
        Files.Data = closedGameFolder;
        using (Play play = Start())
        {
            WinImmediately(play);
            EnterLevel(play, "Level01");
            GameSystem.inst.EndGameplay(GameResult.Win, new());
            play.Wait(secondsAfterWin);
            foreach (string button in buttons)
                Tap(play, button);
            FileUtils.CopyDirectory(closedGameFolder, powerCutFolder, overwrite: false);
        }
        foreach (string dataFolder in (string[])[closedGameFolder, powerCutFolder, powerCutFolder])
        {
            Files.Data = dataFolder;
            using Play secondPlay = Start();
            Assert.Equal((1, 800), (GetRecord("Level01").Wins, GetMoney()));
        }
    }

    /// <summary>Starts the game for a player who has already collected today's reward.</summary>
    static Play Start()
    {
        Play play = Play.Start(new StartOptions { DataFolder = Files.Data });
        play.Until(() => Game.gameMode is { IsRunning: true });
        Game.Data.Other.LastCollectDailyTime = Clock.UtcNow;
        return play;
    }

    /// <summary>Waits for the list of play modes, which opens by itself when players have won all levels of their current mode.</summary>
    static void WaitForPlayModes(Play play)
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

    /// <summary>Starts a level from the menu, and buys it first if it is locked.</summary>
    static void EnterLevel(Play play, string level)
    {
        if (!ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _))
            Tap(play, "Play");
        LevelButton button = GetButton(level);
        if (button.LevelName.Object.ToWorld(default).Y < 50)
            play.Drag(new(640, 200), new(640, 600), 0.3);   // the button is further down
        string name = button.LevelName.Text;
        if (GetRecord(level).State == MapLockState.Locked)
        {
            Tap(play, name);
            play.Tap("Yes", within: 1);
            play.Wait(0.6);
        }
        Tap(play, name);
        play.Until(() => Game.CurrentSceneName == level && Game.gameMode is { IsRunning: true });
    }

    static void WinImmediately(Play play)
    {
        GameSystem.ForceWin();
        play.Wait(3);
        Claim(play);
    }

    static void Claim(Play play)
    {
        Assert.Single(FindAll<RewardDrawerCurrency>(), static reward => reward.GetInParents<WinScreen>() != null);
        play.Tap("Continue");
        play.Until(static () => Game.IsMenu || Wheel != null);
        if (Wheel is { } wheel)
            FinishWheel(play, wheel);
        play.Wait(2);
    }

    /// <summary>Leaves the minigame wheel, which appears after every third win. The first one can't be skipped, so its minigame is won instead.</summary>
    static void FinishWheel(Play play, MinigameScreen wheel)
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

    /// <summary>Returns the reward for a first win with all stars, and the price of a locked level.</summary>
    static (int Pay, int Price) GetRewardAndPrice(LevelInfo level) => level.difficulty!.Name switch { "Easy" => (500, 200), "Normal" => (700, 300), _ => (950, 400) };

    static LevelData GetRecord(string level) => LevelManager.Inst.GetLevelData(level);

    static LevelButton GetButton(string level) => FindAll<LevelButton>().Find(button => button.Info.Id == level)!;

    static bool OffersNewPlayMode() => MainMenuCanvas.inst!.PlayModeButton.Badge.Root.Object.Active;

    static int GetMoney() => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static string GetShownMoney() => FindAll<CurrencyText>().Find(counter => counter.CurrencyType == CurrencyType.Money)!.Text.Text;

    static int GetShownStars(string level) => GetButton(level).Stars.Object.Children.Count(star => star.Get<Image>()!.Sprite == Assets.Get<Sprite>("UI/star#gold"));

    static List<T> FindAll<T>() where T : Component
    {
        var found = new List<T>();
        Scenes.All(found);
        return found;
    }
}
