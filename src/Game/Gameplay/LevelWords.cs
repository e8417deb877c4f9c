using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>What scripts can ask of the running level and tell it.</summary>
static class LevelWords
{
    /// <summary>Empty until a level is there.</summary>
    [Probe("level.state")]
    static GameState? State => GameSystem.inst?.State;

    [Probe("level.result")]
    static GameResult Result => GameSystem.inst.Result;

    [Probe("level.stars")]
    static string Stars => string.Join(", ", GameSystem.inst.Stars);

    /// <summary>Seconds of the fastest win.</summary>
    [Probe("level.time")]
    static float Time => LevelManager.Inst.GetLevelData(GameSystem.inst.CurrentLevelInfo.Id).BestTime;

    [Probe("level.flags")]
    static string Flags => FormatProgress(LevelObjectiveType.FlagsCollected);

    [Probe("level.enemies")]
    static string Enemies => FormatProgress(LevelObjectiveType.EnemiesKilled);

    [Probe("level.triggers")]
    static string Triggers => FormatProgress(LevelObjectiveType.TriggerActivated);

    [Probe("level.lives")]
    static int Lives => GameSystem.inst.Lifes.Value;

    /// <summary>Collected in this play.</summary>
    [Probe("level.banknotes")]
    static int Banknotes => LevelController.instance.MapItemController.Banknotes;

    /// <summary>Seconds that are left of its time limit.</summary>
    [Probe("level.timer")]
    static float Timer => GameSystem.inst.Timer;

    /// <summary>Empty between two stages.</summary>
    [Probe("level.stage")]
    static string Stage => LevelController.instance.CurrentStage.Value?.Object.Name ?? "";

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
