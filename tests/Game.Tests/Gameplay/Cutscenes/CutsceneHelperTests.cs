using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Gameplay.Cutscenes;

public class CutsceneHelperTests
{
    const string Level = "Campaign_Jungle_Crash";

    public static TheoryData<double> SkipTimes => [.. Enumerable.Range(0, 20).Select(static i => 0.15 + i * 0.55)];

    [Theory]
    [MemberData(nameof(SkipTimes))]
    public void Cutscenes_can_be_skipped_at_any_time(double skipTime)
    {
        using Play play = StartLevel();
        play.Wait(skipTime);
        play.Hold(Key.Space, 0.1);
        Assert.InRange(Vector2.Distance(CameraFollow.inst!.Object.Position, SPlayer.instance.controller.GetCurrentRootT().Position), 0, 8);
        play.Wait(1);
        AssertIsPlayable();
        play.Hold(Key.Space, 0.5);
        play.Until(() => SPlayer.instance.controller.State.Value == SCState.physics, within: 9);
        Assert.Equal(GameState.Gameplay, GameSystem.inst.State);
    }

    [Fact]
    public void Cutscenes_start_and_end_on_time()
    {
        using Play play = StartLevel();
        double start = Clock.RealNow;
        play.Until(() => OverlayUI.inst.IsCutscene);
        Assert.InRange(Clock.RealNow - start, 3.2, 3.6);
        play.Until(() => !OverlayUI.inst.IsCutscene, within: 12);
        Assert.InRange(Clock.RealNow - start, 10.7, 11.1);
        play.Wait(1);
        AssertIsPlayable();
    }

    [Fact]
    public void Cutscenes_only_play_before_the_first_attempt()
    {
        using Play play = StartLevel();
        LevelManager.Inst.GetLevelData(Level).Starts = 1;
        play.Wait(Game.ReloadScene());
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(3);
        AssertIsPlayable();
    }

    static Play StartLevel()
    {
        Play play = Play.Start(Level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    static void AssertIsPlayable()
    {
        Assert.False(OverlayUI.inst.IsCutscene);
        Assert.False(OverlayUI.inst.Object.FindChild("Cover/black")!.Active);
        Assert.True(GameplayUI.inst.Root.Object.ActiveInScene);
        Assert.Equal(LevelController.instance.InitializationStage, LevelController.instance.CurrentStage.Value);
        Assert.Equal(SCState.animation, SPlayer.instance.controller.State.Value);
    }
}
