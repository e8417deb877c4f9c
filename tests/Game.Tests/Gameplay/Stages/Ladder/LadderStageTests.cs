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
    public void Ladders_adapt_to_their_length(int length, float height, float spriteHeight)
    {
        using Play play = StageLevel.StartClimbingLevel();
        Ladder.ConfigureLadder(length);
        var circles = new List<Collider>();
        Ladder.grabCollidersHolder.GetAllInChildren(circles);
        Assert.Equal((height, length + 1), (Vector2.Distance(Ladder.ladderStart.Position, Ladder.ladderEnd.Position), circles.Count));
        Assert.Equal(spriteHeight, Ladder.ladderTiledGraphics.Size.Y, 1e-4f);
        Assert.Equal(Ladder.GetLadderCollider(length), Ladder.ladderEnd.Position);
    }

    [Fact]
    public void Players_can_climb_aim_and_jump_off()
    {
        using Play play = StartClimbing();
        double start = Clock.Now;
        play.Press(Key.Up);
        play.Until(() => Ladder.climbProgress == LadderStageController.LadderClimbProgress.end);
        Assert.Equal(1.7, Clock.Now - start, 0.04);
        play.Wait(0.5);
        Assert.Equal(Ladder.playerPathEndPoint.Position, StageLevel.Player.animationController.Object.Position);
        play.Release(Key.Up);

        play.Hold(Key.A, 14 / 60.0);   // 15 frames, including the one in which the key is pressed
        play.Hold(Key.Left, 14 / 60.0);
        Assert.Equal(90, Ladder.jumpAngle, 0.01f);
        play.Press(Key.Space);
        play.Until(() => StageLevel.CurrentStageName == "");
        StageLevel.AssertLaunched(new(0, 15 * Ladder.jumpForceModifier));
        Assert.IsType<ControlScreen_Ragdoll>(GameplayUI.inst.CurrentScreen);
    }

    [Fact]
    public void The_top_can_lead_to_another_stage()
    {
        using Play play = StartClimbing();
        Ladder.nextStageController = Scenes.FindObject("Roof 1")!.Get<StageController>();
        play.Hold(Key.Up, 1.8);
        Assert.Equal("Roof 1", StageLevel.CurrentStageName);
    }

    /// <summary>After a jump, the ladder can't be grabbed for a while. It must stay that way for players who are already back on it.</summary>
    [Fact]
    public void Players_who_return_immediately_can_aim_and_do_not_grab_the_ladder()
    {
        using Play play = StartClimbing();
        Ladder.Jump();
        play.Wait(0.5);
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(2);
        Assert.Equal("Ladder", StageLevel.CurrentStageName);
        Assert.False(Ladder.grabCollidersHolder.Get<Collider>()!.Enabled);
        Assert.Equal(0.6f, Ladder.arrow.GetInChildren<SpriteVisual>()!.Color.A);
    }

    [Theory]
    [InlineData("Roof 1")]
    [InlineData("Roof 2")]
    [InlineData("Roof 3")]
    public void Ladders_pass_players_on_to_the_next_stage(string stage)
    {
        using Play play = StartClimbing();
        switch (Scenes.FindObject(stage)!.Get<StageController>())
        {
            case RunStageController run: Ladder.GoToNextRunStage(run); break;
            case JumpStageController jump: Ladder.GoToNextJumpStage(jump); break;
            case LadderStageController ladder: Ladder.GoToNextLadderStage(ladder); break;
        }
        play.Wait(0.9);
        Assert.Equal("", StageLevel.CurrentStageName);
        play.Wait(0.2);
        Assert.Equal(stage, StageLevel.CurrentStageName);
        Assert.Equal(2, GameplayUI.inst.ControlScreensStack.Count);
    }

    [Fact]
    public void Players_who_are_shaken_off_keep_their_climbing_speed()
    {
        using Play play = StartClimbing();
        play.Press(Key.Up);
        play.Wait(0.5);
        Ladder.ForcedDrop();
        StageLevel.AssertLaunched(new(0, 1.5f));
    }

    /// <summary>Players hang from a temporary object next to the ladder, which disappears when they let go.</summary>
    [Fact]
    public void Players_who_lose_their_footing_hang_on()
    {
        using Play play = StartClimbing();
        Ladder.Hang();
        play.Wait(2);
        Assert.True(StageLevel.Player.physicsController.isGrabbing);
        Assert.InRange(StageLevel.Player.GetCurrentRootT().Position.Y, 1, 3);
        StageLevel.Player.Ungrab();
        play.Frames(1);
        Assert.Null(Scenes.First<LadderGrabUnit>());
    }

    [Fact]
    public void Players_who_follow_the_climbing_hint_reach_the_hollow_tree()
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

    static Play StartClimbing()
    {
        Play play = StageLevel.StartClimbingLevel();
        LevelController.instance.InitializeStage(Ladder);
        play.Wait(0.2);
        return play;
    }
}
