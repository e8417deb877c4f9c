using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Ladder;

namespace Mirevale.Tests.Gameplay.Stages.Climb;

public class HangClimbTests
{
    static readonly Vector2 FifthRungPosition = new(-0.45f, 2.85f), LedgePosition = new(19.55f, 2.9f);

    [Theory]
    [InlineData(1.4, "")]
    [InlineData(1.55, "Ladder")]
    public void Players_who_hold_a_ladder_long_enough_start_to_climb(double seconds, string stage)
    {
        using Play play = StartHanging(FifthRungPosition);
        play.WaitGame(seconds);
        StageLevel.Player.Ungrab();
        play.WaitGame(0.3);
        Assert.Equal(stage, StageLevel.CurrentStageName);
        if (stage == "")
            return;
        var ladder = (LadderStageController)LevelController.instance.CurrentStage.Value!;
        Assert.Equal(3 / 7f, ladder.ladderClimbProgress / ladder.maxLadderClimbProgress, 1e-4f);
        Assert.False(ladder.canClimb);
        play.Press(Key.Up);
        play.WaitGame(0.5);
        Assert.InRange(ladder.ladderClimbProgress / ladder.maxLadderClimbProgress, 0.5f, 0.7f);
    }

    /// <summary>Driving off in a vehicle doesn't count as having left a stage.</summary>
    [Fact]
    public void Players_who_have_only_driven_so_far_can_climb_immediately()
    {
        using Play play = StartHanging(FifthRungPosition);
        LevelController.instance.StagesLeftThisRound = 0;
        play.WaitGame(2.2);
        var ladder = (LadderStageController)LevelController.instance.CurrentStage.Value!;
        float before = ladder.ladderClimbProgress;
        play.Press(Key.Up);
        play.WaitGame(0.5);
        Assert.InRange(ladder.ladderClimbProgress, before + 0.5f, before + 1);
    }

    [Fact]
    public void Players_who_hold_a_ledge_pull_themselves_up()
    {
        using Play play = StartHanging(LedgePosition);
        play.WaitGame(3.8);
        Assert.Equal("", StageLevel.CurrentStageName);
        Vector2 before = StageLevel.Player.GetCurrentRootT().Position;
        play.WaitGame(0.2);
        Assert.Equal("Roof 1", StageLevel.CurrentStageName);
        Assert.InRange(Vector2.Distance(before, StageLevel.Player.GetCurrentRootT().Position), 0, 0.2f);
    }

    /// <summary>Interrupts players while they hang, reach for the edge, and pull themselves up.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    public void Dying_or_returning_cancels_the_climb(double delay, bool dies)
    {
        using Play play = StartHanging(LedgePosition);
        play.WaitGame(delay);
        if (dies)
            StageLevel.Player.Die();
        else
            GameSystem.inst.ReturnToCheckpoint();
        play.WaitGame(3);
        Assert.Equal("", StageLevel.CurrentStageName);
        Assert.Equal(SCState.physics, StageLevel.Player.State.Value);
        Assert.All(FindStages(), static stage => Assert.Equal(StageState.None, stage.State.Value));
    }

    static List<StageController> FindStages()
    {
        var stages = new List<StageController>();
        Scenes.All(stages);
        return stages;
    }

    static Play StartHanging(Vector2 hipPosition)
    {
        Play play = StageLevel.StartClimbingLevel();
        play.Wait(0.2);
        StageLevel.DropPlayer(hipPosition);
        play.Until(() => StageLevel.Player.physicsController.isGrabbing, within: 1);
        return play;
    }
}
