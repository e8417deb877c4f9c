using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>Test script commands and queries for the current level.</summary>
static class LevelCommands
{
    [Probe("level.state")]
    static GameState? State => GameSystem.inst?.State;   // null until a level is loaded

    [Probe("level.result")]
    static GameResult Result => GameSystem.inst.Result;

    [Probe("level.stars")]
    static string Stars => string.Join(", ", GameSystem.inst.Stars);

    [Probe("level.besttime")]
    static float Time => LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).BestTime;   // fastest win, in seconds

    [Probe("level.flags")]
    static string Flags => FormatProgress(LevelObjectiveType.FlagsCollected);

    [Probe("level.enemies")]
    static string Enemies => FormatProgress(LevelObjectiveType.EnemiesKilled);

    [Probe("level.triggers")]
    static string Triggers => FormatProgress(LevelObjectiveType.TriggerActivated);

    [Probe("level.lives")]
    static int Lives => GameSystem.inst.Lifes.Value;

    [Probe("level.banknotes")]
    static int Banknotes => LevelController.instance.MapItemController.BanknoteCount;   // collected in this run

    [Probe("level.timer")]
    static float Timer => GameSystem.inst.Timer;   // seconds left on the clock

    [Probe("level.stage")]
    static string Stage => LevelController.instance.CurrentStage.Value?.Object.Name ?? "";   // empty between stages

    [Command("level.win")]
    static void Win() => GameSystem.ForceWin();

    [Command("level.lose")]
    static void Lose() => GameSystem.ForceLose();

    [Command("level.restart")]
    static void Restart() => GameSystem.inst.RestartLevel();

    [Command("level.return")]
    static void Return() => GameSystem.inst.ReturnToCheckpoint();

    static string FormatProgress(LevelObjectiveType type) => GameSystem.inst.GetObjective(type) is { } objective ? $"{objective.Current.Value}/{objective.Target}" : "0/0";
}
