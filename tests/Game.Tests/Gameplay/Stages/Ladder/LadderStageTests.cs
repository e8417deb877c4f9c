using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Ladder;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Hud;
using Mirevale.Hud.Stages.Ladder;

namespace Mirevale.Tests.Gameplay.Stages.Ladder;

public class LadderStageTests
{
    static LadderStageController Ladder => Scenes.First<LadderStageController>()!;

    [Theory]
    [InlineData(7, 5.25f, 5.55f)]
    [InlineData(12, 9, 9.3f)]
    public void A_ladder_builds_itself_from_its_length(int length, float height, float picture)
    {
        using Play play = StagePlay.StartClimb();
        Ladder.ConfigureLadder(length);
        var circles = new List<Collider>();
        Ladder.grabCollidersHolder.GetAllInChildren(circles);
        Assert.Equal((height, length + 1), (Vector2.Distance(Ladder.ladderStart.Position, Ladder.ladderEnd.Position), circles.Count));
        Assert.Equal(picture, Ladder.ladderTiledGraphics.Size.Y, 1e-4f);
        Assert.Equal(Ladder.GetLadderCollider(length), Ladder.ladderEnd.Position);
    }

    [Fact]
    public void The_player_climbs_aims_and_jumps_off()
    {
        using Play play = Climb();
        double start = Clock.Now;
        play.Press(Key.Up);
        play.Until(() => Ladder.climbProgress == LadderStageController.LadderClimbProgress.end);
        Assert.Equal(1.7, Clock.Now - start, 0.04);
        play.Wait(0.5);
        Assert.Equal(Ladder.playerPathEndPoint.Position, StagePlay.Player.animationController.Object.Position);
        play.Release(Key.Up);

        play.Hold(Key.A, 14 / 60.0);   // and the frame in which it is pressed
        play.Hold(Key.Left, 14 / 60.0);
        Assert.Equal(90, Ladder.jumpAngle, 0.01f);
        play.Press(Key.Space);
        play.Until(() => StagePlay.Stage == "");
        StagePlay.AssertThrown(new(0, 15 * Ladder.jumpForceModifier));
        Assert.IsType<ControlScreen_Ragdoll>(GameplayUI.inst.CurrentScreen);
    }

    [Fact]
    public void The_top_may_lead_into_another_stage()
    {
        using Play play = Climb();
        Ladder.nextStageController = Scenes.FindObject("Roof 1")!.Get<StageController>();
        play.Hold(Key.Up, 1.8);
        Assert.Equal("Roof 1", StagePlay.Stage);
    }

    /// <summary>What rests after a jump doesn't wake under a player who is back already.</summary>
    [Fact]
    public void Whoever_comes_back_at_once_can_aim_and_is_not_caught()
    {
        using Play play = Climb();
        Ladder.Jump();
        play.Wait(0.5);
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(2);
        Assert.Equal("Ladder", StagePlay.Stage);
        Assert.False(Ladder.grabCollidersHolder.Get<Collider>()!.Enabled);
        Assert.Equal(0.6f, Ladder.arrow.GetInChildren<SpriteVisual>()!.Color.A);
    }

    [Theory]
    [InlineData("Roof 1")]
    [InlineData("Roof 2")]
    [InlineData("Roof 3")]
    public void A_ladder_hands_the_player_on(string stage)
    {
        using Play play = Climb();
        switch (Scenes.FindObject(stage)!.Get<StageController>())
        {
            case RunStageController run: Ladder.GoToNextRunStage(run); break;
            case JumpStageController jump: Ladder.GoToNextJumpStage(jump); break;
            case LadderStageController ladder: Ladder.GoToNextLadderStage(ladder); break;
        }
        play.Wait(0.9);
        Assert.Equal("", StagePlay.Stage);
        play.Wait(0.2);
        Assert.Equal(stage, StagePlay.Stage);
        Assert.Equal(2, GameplayUI.inst.ControlScreensStack.Count);
    }

    [Fact]
    public void Whoever_is_shaken_off_goes_on_as_he_climbed()
    {
        using Play play = Climb();
        play.Press(Key.Up);
        play.Wait(0.5);
        Ladder.ForcedDrop();
        StagePlay.AssertThrown(new(0, 1.5f));
    }

    /// <summary>On what it holds it stays beside the ladder, until it lets go.</summary>
    [Fact]
    public void A_figure_that_loses_its_footing_hangs_on()
    {
        using Play play = Climb();
        Ladder.Hang();
        play.Wait(2);
        Assert.True(StagePlay.Player.physicsController.isGrabbing);
        Assert.InRange(StagePlay.Player.GetCurrentRootT().Position.Y, 1, 3);
        StagePlay.Player.Ungrab();
        play.Frames(1);
        Assert.Null(Scenes.First<LadderGrabUnit>());
    }

    [Fact]
    public void Whoever_climbs_for_as_long_as_he_is_told_to_gets_into_the_hollow_tree()
    {
        using Play play = Play.Start("Level05");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Hold(Key.Space, 0.1);
        play.Wait(0.4);
        SceneObject hint = Scenes.First<StageScreen_Ladder>()!.ClimbHint;
        Assert.True(hint.ActiveInScene);
        play.Press(Key.Up);
        play.Until(() => !hint.ActiveInScene);
        play.Release(Key.Up);
        play.Hold(Key.Space, 0.1);
        play.Until(() => GameSystem.inst.Result == GameResult.Win, within: 12);
    }

    static Play Climb()
    {
        Play play = StagePlay.StartClimb();
        LevelController.instance.InitializeStage(Ladder);
        play.Wait(0.2);
        return play;
    }
}
