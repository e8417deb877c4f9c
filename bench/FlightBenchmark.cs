using System.Diagnostics;
using Engine;
using Mirevale.Core;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Progression.Levels;

namespace Bench;

/// <summary>Measures how long levels take to load, and the frames in which the player flies through them, without rendering.</summary>
class FlightBenchmark : IBenchmark
{
    const int FlightSeconds = 3;

    public string Budget => "playable after 300 ms; 2 ms per frame, 99th percentile 5 ms, 4,000 bytes";

    public void Run()
    {
        using Play play = GameSetup.StartGame(developer: false);
        play.Until(() => Game.gameMode is { IsRunning: true });
        foreach (string level in (string[])["Level01", "Level03", "Level14"])
            MeasureLevel(play, level);
    }

    static void MeasureLevel(Play play, string level)
    {
        LevelInfo info = Game.contentManager.LevelInfos.Find(info => info.Id == level)!;
        (info.hasTimeLimit, info.timeLimit) = (true, 60);
        long start = Stopwatch.GetTimestamp();
        Game.LoadLevel(level).Forget();
        play.Until(() => Game.CurrentSceneName == level && Game.gameMode is { IsRunning: true });
        Console.WriteLine($"{level}: playable after {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
        play.Press(Key.Right);   // keeps the figure rotating
        LaunchPlayer();
        play.Wait(FlightSeconds);
        Measurement.PrintBest($"{level}: frame in flight", runs: 5, FlightSeconds * 60, setUp: () => RelaunchPlayer(play), () => play.Frames(1));
        if (GameSystem.inst.State != GameState.Gameplay)
            throw new InvalidOperationException($"{level} ended while it was measured.");
    }

    static void RelaunchPlayer(Play play)
    {
        GameSystem.inst.Lifes.Value = 1;
        SPlayer.instance.controller.health = SPlayer.instance.controller.maxHealth;
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(1);
        LaunchPlayer();
    }

    /// <summary>Makes the player jump too steeply to reach a flag. Does nothing if the level starts in mid-air.</summary>
    static void LaunchPlayer()
    {
        if (LevelController.instance.CurrentStage.Value is not { } stage)
            return;
        stage.State.Value = StageState.AfterStart;
        SPlayer.instance.PerformRunJump(new() { jumpAngle = 85, speedPercent = 1 });
        stage.RemoveStick();
    }
}
