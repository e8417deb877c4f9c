using System.Runtime.CompilerServices;
using Mirevale.Economy;
using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;

namespace Mirevale.Tests;

/// <summary>Plays each minigame as somebody who knows it.</summary>
public class MinigameTests
{
    const int Seeds = 10, BanknoteWorth = 5;

    public static IEnumerable<object[]> Plays =>
        from file in Directory.GetFiles(Path.Combine(Folder(), "../../../content/Levels"), "Minigame_*.scene.json").Order()
        from seed in Enumerable.Range(1, Seeds)
        select new object[] { Path.GetFileName(file).Split('.')[0], seed };

    [Theory]
    [MemberData(nameof(Plays))]
    public void It_is_over_within_a_minute_and_pays_what_was_caught(string level, int seed)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, Seed = seed, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        double start = Clock.RealNow;
        int before = Money();
        play.RunScript(Path.Combine(Folder(), $"{level}.txt"));
        play.Until(() => GameSystem.inst.HasEnded, within: 60);
        Assert.InRange(Clock.RealNow - start, 0, 60);
        Assert.Equal(GameResult.Win, GameSystem.inst.Result);
        int banknotes = LevelController.instance.MapItemController.BanknoteCount;
        Assert.True(banknotes >= 20, $"{banknotes} banknotes");
        Assert.Equal(before + BanknoteWorth * banknotes, Money());
    }

    /// <summary>Its stage starts by itself.</summary>
    [Fact]
    public void In_the_cannon_his_time_waits_until_he_aims()
    {
        using Play play = Play.Start("Minigame_Cannon");
        play.Wait(4);
        play.Finger(0, TouchPhase.Moved, new(700, 600));
        play.Wait(1);
        Assert.Equal(GameSystem.inst.CurrentLevelInfo.timeLimit, GameSystem.inst.Timer);
        play.Hold(Key.Left, 0.1);
        play.Wait(1);
        Assert.InRange(GameSystem.inst.Timer, 43.5f, 44.1f);
    }

    /// <summary>Off the ledge, under the train and away: he has no key for it.</summary>
    [Fact]
    public void Who_lies_still_or_falls_is_back_on_his_stage_unhurt()
    {
        using Play play = Play.Start("Minigame_Train");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        play.Hold(Key.E, 0.1);
        play.Until(() => LevelController.instance.CurrentStage.Value == null, within: 1);
        play.Until(() => LevelController.instance.CurrentStage.Value != null, within: 15);
        Assert.Equal(GameState.Gameplay, GameSystem.inst.State);
    }

    [Fact]
    public void On_the_road_who_is_brought_back_drives_on_without_a_start()
    {
        using Play play = Play.Start("Minigame_Road");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Hold(Key.Space, 0.1);
        play.Wait(4);
        Assert.Null(LevelController.instance.CurrentStage.Value);   // nobody takes him back for thinking
        play.Hold(Key.Right, 3);
        play.Hold(Key.E, 0.1);
        play.Until(() => LevelController.instance.IsReturning, within: 10);
        play.Wait(0.5);
        float start = Place();
        play.Hold(Key.Right, 1.5);
        Assert.True(Place() > start + 2, $"from {start} to {Place()}");
    }

    [Fact]
    public void Who_rolls_on_behind_the_end_screen_earns_no_more_than_it_says()
    {
        using Play play = Play.Start("Minigame_Road");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Hold(Key.Space, 0.1);
        play.Hold(Key.Right, 6);
        GameSystem.ForceWin();
        play.Until(() => Scenes.First<WinScreen_Minigame>() != null);
        (int counted, float place) = (Money(), Place());
        play.Wait(4);
        Assert.True(Place() > place + 5, $"from {place} to {Place()}");
        Assert.Equal(counted, Money());
    }

    static float Place() => SController.PlayerFigure!.GetCurrentRootT().Position.X;

    static int Money() => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static string Folder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "Plays");
}
