using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;

namespace Mirevale.Tests.Gameplay;

/// <summary>Begins levels, and goes on in them.</summary>
static class RunningLevel
{
    public static GameSystem Level => GameSystem.inst;

    public static Play Start(string level = "Test_Objectives")
    {
        Play play = Play.Start(level);
        UntilRunning(play);
        return play;
    }

    public static void Restart(Play play)
    {
        GameSystem before = Level;
        Level.RestartLevel();
        play.Until(() => Level != before);
        UntilRunning(play);
    }

    public static void UntilRunning(Play play) => play.Until(() => Game.gameMode is { IsRunning: true });

    public static void StartStage() => LevelController.instance.CurrentStage.Value!.State.Value = StageState.AfterStart;
}
