using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Ladder;

namespace Mirevale.Tests.Gameplay.Stages.Climb;

public class HangClimbTests
{
    static readonly Vector2 AtFifthRung = new(-0.45f, 2.85f), AtLedge = new(19.55f, 2.9f);

    [Theory]
    [InlineData(1.4, "")]
    [InlineData(1.55, "Ladder")]
    public void Whoever_holds_on_to_a_ladder_for_long_enough_climbs_it(double seconds, string stage)
    {
        using Play play = Catch(AtFifthRung);
        play.WaitGame(seconds);
        StagePlay.Player.Ungrab();
        play.WaitGame(0.3);
        Assert.Equal(stage, StagePlay.Stage);
        if (stage == "")
            return;
        var ladder = (LadderStageController)LevelController.instance.CurrentStage.Value!;
        Assert.Equal(3 / 7f, ladder.ladderClimbProgress / ladder.maxLadderClimbProgress, 1e-4f);
        Assert.False(ladder.canClimb);
        play.Press(Key.Up);
        play.WaitGame(0.5);
        Assert.InRange(ladder.ladderClimbProgress / ladder.maxLadderClimbProgress, 0.5f, 0.7f);
    }

    /// <summary>Leaving a vehicle's stage doesn't count.</summary>
    [Fact]
    public void Whoever_has_only_driven_so_far_climbs_at_once_too()
    {
        using Play play = Catch(AtFifthRung);
        LevelController.instance.StagesLeftThisRound = 0;
        play.WaitGame(2.2);
        var ladder = (LadderStageController)LevelController.instance.CurrentStage.Value!;
        float before = ladder.ladderClimbProgress;
        play.Press(Key.Up);
        play.WaitGame(0.5);
        Assert.InRange(ladder.ladderClimbProgress, before + 0.5f, before + 1);
    }

    [Fact]
    public void Whoever_holds_on_to_a_ledge_pulls_himself_up()
    {
        using Play play = Catch(AtLedge);
        play.WaitGame(3.8);
        Assert.Equal("", StagePlay.Stage);
        Vector2 before = StagePlay.Player.GetCurrentRootT().Position;
        play.WaitGame(0.2);
        Assert.Equal("Roof 1", StagePlay.Stage);
        Assert.InRange(Vector2.Distance(before, StagePlay.Player.GetCurrentRootT().Position), 0, 0.2f);
    }

    /// <summary>While he hangs, reaches for the edge and pulls himself up.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, false)]
    public void Death_and_a_way_back_come_first(double after, bool dies)
    {
        using Play play = Catch(AtLedge);
        play.WaitGame(after);
        if (dies)
            StagePlay.Player.Die();
        else
            GameSystem.inst.ReturnToCheckpoint();
        play.WaitGame(3);
        Assert.Equal("", StagePlay.Stage);
        Assert.Equal(SCState.physics, StagePlay.Player.State.Value);
        Assert.All(StagesOf(), static stage => Assert.Equal(StageState.None, stage.State.Value));
    }

    static List<StageController> StagesOf()
    {
        var stages = new List<StageController>();
        Scenes.All(stages);
        return stages;
    }

    static Play Catch(Vector2 hip)
    {
        Play play = StagePlay.StartClimb();
        play.Wait(0.2);
        StagePlay.Drop(hip);
        play.Until(() => StagePlay.Player.physicsController.isGrabbing, within: 1);
        return play;
    }
}
