using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Jump;

namespace Mirevale.Tests.Gameplay.Stages.Jump;

public class JumpStageTests
{
    [Fact]
    public void Players_jump_where_the_arrow_points()
    {
        using Play play = StageLevel.Start();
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
        play.Until(() => StageLevel.Player.State.Value == SCState.physics);
        StageLevel.AssertLaunched(new(10.61f, -10.61f));
        Assert.Equal((315, ""), (stage.jumpAngle, StageLevel.CurrentStageName));
    }

    [Fact]
    public void Returning_cancels_a_jump_in_any_frame_of_the_takeoff()
    {
        using Play play = StageLevel.Start();
        JumpStageController stage = Scenes.First<JumpStageController>()!;
        LevelController.instance.CurrentStage.Value!.RemoveStick();
        LevelController.instance.LoadStage(stage);
        GameSystem.inst.Lifes.Value = 100;
        for (int frames = 1; ; frames++)
        {
            play.Wait(0.3);
            stage.StartJumpMotion(0.5f);
            play.Frames(frames);
            if (StageLevel.Player.State.Value == SCState.physics)
                break;
            GameSystem.inst.ReturnToCheckpoint();
            play.Wait(1);
            Assert.Equal((frames, stage.Object.Name, SCState.animation), (frames, StageLevel.CurrentStageName, StageLevel.Player.State.Value));
        }
    }

    /// <summary>The button to stand up replaces the jump button, so a double click hits both.</summary>
    [Fact]
    public void Standing_up_neither_cancels_a_takeoff_nor_affects_the_next_jump()
    {
        using Play play = StageLevel.Start();
        JumpStageController stage = Scenes.First<JumpStageController>()!;
        LevelController.instance.CurrentStage.Value!.RemoveStick();
        LevelController.instance.LoadStage(stage);
        play.Wait(0.5);
        stage.StartJumpMotion(0.5f);
        play.Wait(0.15);
        play.Tap("stand");
        play.Until(() => StageLevel.Player.State.Value == SCState.physics, within: 2);
        Assert.Equal(StickRagdollState.Ragdoll, StageLevel.Player.RagdollState.Value);

        play.Hold(Key.Up, 0.1);
        Assert.Equal(StickRagdollState.Walk, StageLevel.Player.RagdollState.Value);
        GameSystem.inst.ReturnToCheckpoint();
        Assert.Equal(StickRagdollState.Ragdoll, StageLevel.Player.RagdollState.Value);
    }
}
