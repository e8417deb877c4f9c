using Mirevale.Gameplay;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Hud;
using Mirevale.Hud.Stages.Run;
using Mirevale.Ui.Screens;
using static Mirevale.Gameplay.Stages.Run.RunStageController;

namespace Mirevale.Tests.Gameplay.Stages.Run;

public class RunStageTests
{
    static RunStageController Run => (RunStageController)LevelController.instance.InitializationStage;

    /// <summary>Holding the button for a second gives full speed, ten frames give half. The player then aims 15° higher.</summary>
    [Theory]
    [InlineData(1.2, 1)]
    [InlineData(1 / 6.0, 0.5f)]
    public void Holding_the_button_longer_makes_the_player_run_and_jump_faster(double holdTime, float speed)
    {
        using Play play = StageLevel.Start();
        Assert.IsType<StageScreen_Run>(GameplayUI.inst.CurrentScreen);
        play.Hold(Key.Space, holdTime);
        play.Frames(1);
        Assert.Equal(speed, Run.SpeedPercent, 0.02f);
        play.Until(() => Run.RunState.Value == RunStageState.IsInZone);
        play.Hold(Key.Left, 14 / 60.0);   // 15 frames, including the one in which the key is pressed
        Assert.Equal(60, Run.JumpAngle, 0.1f);
        play.Wait(0.3);
        Assert.Equal(0.025f, Clock.Scale);
        play.Until(() => StageLevel.Player.State.Value == SCState.physics, within: 30);
        StageLevel.AssertLaunched(new Vector2(7.5f, 12.99f) * speed);
        play.Wait(0.25);
        Assert.InRange(Clock.Scale, 0.4f, 0.6f);
        play.Wait(0.3);
        Assert.Equal((1, ""), (Clock.Scale, StageLevel.CurrentStageName));
        GameplayUI hud = GameplayUI.inst;
        Assert.IsType<ControlScreen_Ragdoll>(hud.CurrentScreen);
        GameSystem.inst.GotoMenu().Forget();
        play.Until(() => !hud.Exists());
        Assert.Empty(hud.ControlScreensStack);
    }

    /// <summary>Even if each frame takes the player through a third of the jump zone.</summary>
    [Fact]
    public void Slow_computers_leave_enough_time_to_aim()
    {
        using Play play = StageLevel.Start(new StartOptions { Scene = "Test_Stages", FrameRate = 10, DeveloperMode = true });
        play.Hold(Key.Space, 1.2);
        play.Until(() => Run.RunState.Value == RunStageState.IsInZone);
        play.Wait(1.4);
        Assert.Equal(RunStageState.IsInZone, Run.RunState.Value);
    }

    [Fact]
    public void The_arrow_stays_accurate_after_shaking_at_its_limit()
    {
        using Play play = StageLevel.Start();
        play.Hold(Key.Space, 1);
        play.Until(() => Run.RunState.Value == RunStageState.IsInZone);
        play.Hold(Key.Left, 0.68);
        play.Hold(Key.Right, 0.3);
        Assert.Equal(Run.JumpAngle, Run.ArrowRend.Object.Angle, 0.1f);
    }

    /// <summary>Players can die before and during the run, and in the jump zone, where time almost stands still anyway.</summary>
    [Theory]
    [InlineData(RunStageState.None)]
    [InlineData(RunStageState.IsRunning)]
    [InlineData(RunStageState.IsInZone)]
    public void Deaths_are_shown_in_slow_motion(RunStageState runState)
    {
        using Play play = StageLevel.Start();
        if (runState != RunStageState.None)
            play.Hold(Key.Space, 1);
        play.Until(() => Run.RunState.Value == runState);
        play.Wait(runState == RunStageState.IsInZone ? 1 : 0);
        StageLevel.Player.Die();
        play.Wait(1);
        Assert.Equal(0.3f, Clock.Scale);
        play.Wait(1);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Winning_while_aiming_ends_the_slow_motion()
    {
        using Play play = StageLevel.Start();
        play.Hold(Key.Space, 1);
        play.Until(() => Clock.Scale == 0.025f);
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        play.Wait(0.6);
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>Slow motion may have only just begun, and must end from whatever speed it has reached.</summary>
    [Theory]
    [InlineData(0.1, 30)]
    [InlineData(0.1, 144)]
    [InlineData(0.3, 60)]
    [InlineData(1, 60)]
    public void Pressing_jump_in_the_zone_works_in_the_same_frame(double delay, int frameRate)
    {
        using Play play = StageLevel.Start(new StartOptions { Scene = "Test_Stages", FrameRate = frameRate, DeveloperMode = true });
        play.Hold(Key.Space, 1);
        play.Until(() => Run.RunState.Value == RunStageState.IsInZone);
        play.Wait(delay);
        Assert.Equal(SCState.animation, StageLevel.Player.State.Value);
        float scale = Clock.Scale;
        play.Press(Key.Space);
        play.Frames(1);
        Assert.Equal(SCState.physics, StageLevel.Player.State.Value);
        play.Wait(0.1);
        Assert.True(Clock.Scale > scale);
    }

    [Fact]
    public void Nothing_moves_during_a_pause()
    {
        using Play play = StageLevel.Start();
        play.Hold(Key.Space, 1);
        play.Until(() => Run.RunState.Value == RunStageState.IsInZone);
        play.Press(Key.Left);
        play.Wait(0.6);
        play.Tap(GameplayUI.inst.PauseButton.Object.Name);
        play.Frames(2);
        (float, Vector2) before = (Run.JumpAngle, StageLevel.Player.GetCurrentRootT().Position);
        play.Wait(5);
        Assert.Equal(before, (Run.JumpAngle, StageLevel.Player.GetCurrentRootT().Position));
        ScreenManager.inst.HideAllCurrent<PauseScreen>();
        play.Frames(2);
        Assert.Equal(0.025f, Clock.Scale);
        Assert.NotEqual(before.Item1, Run.JumpAngle);
    }
}
