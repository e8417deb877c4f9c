using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Jump;

namespace Mirevale.Tests.Gameplay.Stages.Jump;

public class JumpStageTests
{
    [Fact]
    public void It_jumps_as_the_arrow_shows()
    {
        using Play play = StagePlay.Start();
        JumpStageController stage = Scenes.First<JumpStageController>()!;
        LevelController.instance.CurrentStage.Value!.RemoveStick();
        LevelController.instance.LoadStage(stage);
        play.Wait(0.5);
        Assert.False(stage.arrow.Active);
        play.Hold(Key.Space, 0.1);
        play.Frames(1);
        Assert.Equal((true, 17.5f), (stage.arrow.Active, stage.arrow.Angle));
        play.Hold(Key.Left, 0.2);
        Assert.Equal(80, stage.arrow.Angle, 0.01f);
        play.Hold(Key.Right, 0.4);
        Assert.Equal(-45, stage.arrow.Angle, 0.01f);
        play.Hold(Key.Space, 0.1);
        play.Until(() => StagePlay.Player.State.Value == SCState.physics);
        StagePlay.AssertThrown(new(10.61f, -10.61f));
        Assert.Equal((315, ""), (stage.jumpAngle, StagePlay.Stage));
    }

    [Fact]
    public void A_way_back_ends_a_take_off_in_any_of_its_frames()
    {
        using Play play = StagePlay.Start();
        JumpStageController stage = Scenes.First<JumpStageController>()!;
        LevelController.instance.CurrentStage.Value!.RemoveStick();
        LevelController.instance.LoadStage(stage);
        GameSystem.inst.Lifes.Value = 100;
        for (int frames = 1; ; frames++)
        {
            play.Wait(0.3);
            stage.StartJumpMotion(0.5f);
            play.Frames(frames);
            if (StagePlay.Player.State.Value == SCState.physics)
                break;
            GameSystem.inst.ReturnToCheckpoint();
            play.Wait(1);
            Assert.Equal((frames, stage.Object.Name, SCState.animation), (frames, StagePlay.Stage, StagePlay.Player.State.Value));
        }
    }

    /// <summary>That button appears where the one to jump was, so a double click meets it.</summary>
    [Fact]
    public void Standing_up_neither_stops_a_take_off_nor_lasts_into_the_next_flight()
    {
        using Play play = StagePlay.Start();
        JumpStageController stage = Scenes.First<JumpStageController>()!;
        LevelController.instance.CurrentStage.Value!.RemoveStick();
        LevelController.instance.LoadStage(stage);
        play.Wait(0.5);
        stage.StartJumpMotion(0.5f);
        play.Wait(0.15);
        play.Tap("stand");
        play.Until(() => StagePlay.Player.State.Value == SCState.physics, within: 2);
        Assert.Equal(StickRagdollState.Ragdoll, StagePlay.Player.RagdollState.Value);

        play.Hold(Key.Up, 0.1);
        Assert.Equal(StickRagdollState.Walk, StagePlay.Player.RagdollState.Value);
        GameSystem.inst.ReturnToCheckpoint();
        Assert.Equal(StickRagdollState.Ragdoll, StagePlay.Player.RagdollState.Value);
    }
}
