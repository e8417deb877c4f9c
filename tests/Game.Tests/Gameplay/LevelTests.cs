using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.LevelObjects;

namespace Mirevale.Tests.Gameplay;

public class LevelTests
{
    static GameSystem Level => GameSystem.inst;

    [Fact]
    public void A_level_is_won_when_everything_is_done()
    {
        using Play play = Start("Test_Objectives");
        Assert.Equal("FlagsCollected 0/3, TriggerActivated 0/1", Objectives());
        Level.Flags[0].IsActivated = true;
        Level.ActivateGameFlag(Level.Flags[0]);
        Assert.Equal("FlagsCollected 0/3, TriggerActivated 0/1", Objectives());

        StartStage();
        Assert.Equal(GameState.Gameplay, Level.State);
    }

    static Play Start(string level)
    {
        Play play = Play.Start(level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    static void StartStage() => LevelController.instance.CurrentStage.Value!.State.Value = StageState.AfterStart;

    static string Objectives() => string.Join(", ", Level.Objectives.Select(objective => $"{objective.Type} {objective.Current.Value}/{objective.Target}"));
}
