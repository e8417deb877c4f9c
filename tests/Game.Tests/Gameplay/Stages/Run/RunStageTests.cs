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

    /// <summary>Charged for a second, or for a sixth of one; then aimed 15 degrees higher.</summary>
    [Theory]
    [InlineData(1.2, 1)]
    [InlineData(1 / 6.0, 0.5f)]
    public void The_longer_the_start_is_held_the_faster_the_figure_runs_and_flies(double held, float speed)
    {
        using Play play = StagePlay.Start();
        Assert.IsType<StageScreen_Run>(GameplayUI.inst.CurrentScreen);
        play.Hold(Key.Space, held);
        play.Frames(1);
        Assert.Equal(speed, Run.SpeedPercent, 0.02f);
        play.Until(() => Run.RunState.Value == RunStageState.IsInZone);
        play.Hold(Key.Left, 14 / 60.0);   // and the frame in which it is pressed
        Assert.Equal(60, Run.JumpAngle, 0.1f);
        play.Wait(0.3);
        Assert.Equal(0.025f, Clock.Scale);
        play.Until(() => StagePlay.Player.State.Value == SCState.physics, within: 30);
        StagePlay.AssertThrown(new Vector2(7.5f, 12.99f) * speed);
        play.Wait(0.25);
        Assert.InRange(Clock.Scale, 0.4f, 0.6f);
        play.Wait(0.3);
        Assert.Equal((1, ""), (Clock.Scale, StagePlay.Stage));
        GameplayUI hud = GameplayUI.inst;
        Assert.IsType<ControlScreen_Ragdoll>(hud.CurrentScreen);
        GameSystem.inst.GotoMenu().Forget();
        play.Until(() => !hud.Exists());
        Assert.Empty(hud.ControlScreensStack);
    }

    /// <summary>Waiting, running, and where time nearly stands still anyway.</summary>
    [Theory]
    [InlineData(RunStageState.None)]
    [InlineData(RunStageState.IsRunning)]
    [InlineData(RunStageState.IsInZone)]
    public void His_death_is_seen_slowly(RunStageState where)
    {
        using Play play = StagePlay.Start();
        if (where != RunStageState.None)
            play.Hold(Key.Space, 1);
        play.Until(() => Run.RunState.Value == where);
        play.Wait(where == RunStageState.IsInZone ? 1 : 0);
        StagePlay.Player.Die();
        play.Wait(1);
        Assert.Equal(0.3f, Clock.Scale);
        play.Wait(1);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Who_wins_while_he_aims_sees_time_go_on()
    {
        using Play play = StagePlay.Start();
        play.Hold(Key.Space, 1);
        play.Until(() => Clock.Scale == 0.025f);
        GameSystem.inst.EndGameplay(GameResult.Win, new());
        play.Wait(0.6);
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>Time may have only begun to slow down. It comes back from where it was.</summary>
    [Theory]
    [InlineData(0.1, 30)]
    [InlineData(0.1, 144)]
    [InlineData(0.3, 60)]
    [InlineData(1, 60)]
    public void Whoever_presses_in_the_zone_jumps_in_that_frame(double after, int rate)
    {
        using Play play = StagePlay.Start(new StartOptions { Scene = "Test_Stages", FrameRate = rate, DeveloperMode = true });
        play.Hold(Key.Space, 1);
        play.Until(() => Run.RunState.Value == RunStageState.IsInZone);
        play.Wait(after);
        Assert.Equal(SCState.animation, StagePlay.Player.State.Value);
        float scale = Clock.Scale;
        play.Press(Key.Space);
        play.Frames(1);
        Assert.Equal(SCState.physics, StagePlay.Player.State.Value);
        play.Wait(0.1);
        Assert.True(Clock.Scale > scale);
    }

    [Fact]
    public void Nothing_moves_or_turns_during_a_pause()
    {
        using Play play = StagePlay.Start();
        play.Hold(Key.Space, 1);
        play.Until(() => Run.RunState.Value == RunStageState.IsInZone);
        play.Press(Key.Left);
        play.Wait(0.6);
        play.Tap(GameplayUI.inst.PauseButton.Object.Name);
        play.Frames(2);
        (float, Vector2) before = (Run.JumpAngle, StagePlay.Player.GetCurrentRootT().Position);
        play.Wait(5);
        Assert.Equal(before, (Run.JumpAngle, StagePlay.Player.GetCurrentRootT().Position));
        ScreenManager.inst.HideAllCurrent<PauseScreen>();
        play.Frames(2);
        Assert.Equal(0.025f, Clock.Scale);
        Assert.NotEqual(before.Item1, Run.JumpAngle);
    }
}
