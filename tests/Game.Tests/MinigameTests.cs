using System.Runtime.CompilerServices;
using Mirevale.Economy;
using Mirevale.Gameplay;
using Mirevale.Hud.EndScreens;

namespace Mirevale.Tests;

/// <summary>Plays every minigame with a script.</summary>
public class MinigameTests
{
    const int SeedCount = 10, BanknoteValue = 15;

    public static IEnumerable<object[]> Plays =>
        from file in Directory.GetFiles(Path.Combine(GetScriptFolder(), "../../../content/Levels"), "Minigame_*.scene.json").Order()
        from seed in Enumerable.Range(1, SeedCount)
        select new object[] { Path.GetFileName(file).Split('.')[0], seed };

    [Theory]
    [MemberData(nameof(Plays))]
    public void Minigames_end_within_a_minute_and_pay_for_the_collected_banknotes(string level, int seed)
    {
        using Play play = Play.Start(new StartOptions { Scene = level, Seed = seed, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        double start = Clock.RealNow;
        int moneyBefore = GetMoney();
        play.RunScript(Path.Combine(GetScriptFolder(), $"{level}.txt"));
        play.Until(() => GameSystem.inst.HasEnded, within: 60);
        Assert.InRange(Clock.RealNow - start, 0, 60);
        Assert.Equal(GameResult.Win, GameSystem.inst.Result);
        int banknotes = LevelController.instance.MapItemController.BanknoteCount;
        Assert.True(banknotes >= 20, $"{banknotes} banknotes");
        Assert.Equal(moneyBefore + BanknoteValue * banknotes, GetMoney());
    }

    /// <summary>The cannon's stage starts automatically, but players need time to aim.</summary>
    [Fact]
    public void In_the_cannon_the_countdown_starts_when_the_player_aims()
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

    /// <summary>The player falls off the ledge and under the train. In minigames, no key returns them to the stage.</summary>
    [Fact]
    public void Fallen_players_return_to_their_stage()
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
    public void Drivers_who_fall_off_continue_there_without_a_new_start()
    {
        using Play play = Play.Start("Minigame_Road");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Hold(Key.Space, 0.1);
        play.Wait(4);
        Assert.Null(LevelController.instance.CurrentStage.Value);   // players who hesitate must not be returned
        play.Hold(Key.Right, 5);
        play.Hold(Key.E, 0.1);
        play.Until(() => LevelController.instance.IsReturning, within: 6);
        float fallX = LevelController.instance.Player.controller.physicsController.GetRootT().Position.X;
        play.Wait(0.5);
        float start = GetPlayerX();
        Assert.InRange(start, Math.Max(20, fallX - 30), fallX + 1);
        play.Hold(Key.Right, 1.5);
        Assert.True(GetPlayerX() > start + 2, $"from {start} to {GetPlayerX()}");
    }

    [Fact]
    public void Cars_rolling_on_behind_the_end_screen_earn_no_more_money()
    {
        using Play play = Play.Start("Minigame_Road");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Hold(Key.Space, 0.1);
        play.Hold(Key.Right, 6);
        GameSystem.ForceWin();
        play.Until(() => Scenes.First<WinScreen_Minigame>() != null);
        (int earnedMoney, float endX) = (GetMoney(), GetPlayerX());
        play.Wait(4);
        Assert.True(GetPlayerX() > endX + 5, $"from {endX} to {GetPlayerX()}");
        Assert.Equal(earnedMoney, GetMoney());
    }

    static float GetPlayerX() => SController.PlayerFigure!.GetCurrentRootT().Position.X;

    static int GetMoney() => EconomyManager.Inst.Get(CurrencyType.Money).Amount;

    static string GetScriptFolder([CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "Plays");
}
