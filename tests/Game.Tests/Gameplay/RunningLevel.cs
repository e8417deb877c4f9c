using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;

namespace Mirevale.Tests.Gameplay;

/// <summary>Starts and restarts levels for tests.</summary>
static class RunningLevel
{
    public static GameSystem Level => GameSystem.inst;

    public static Play Start(string level = "Test_Objectives")
    {
        Play play = Play.Start(level);
        WaitUntilRunning(play);
        return play;
    }

    public static void Restart(Play play)
    {
        GameSystem previous = Level;
        Level.RestartLevel();
        play.Until(() => Level != previous);
        WaitUntilRunning(play);
    }

    public static void WaitUntilRunning(Play play) => play.Until(() => Game.gameMode is { IsRunning: true });

    public static void StartStage() => LevelController.instance.CurrentStage.Value!.State.Value = StageState.AfterStart;
}
