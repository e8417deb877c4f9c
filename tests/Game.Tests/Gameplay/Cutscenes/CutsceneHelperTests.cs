using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.Progression.Levels;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Gameplay.Cutscenes;

public class CutsceneHelperTests
{
    const string Level = "Campaign_Jungle_Crash";

    public static TheoryData<double> Moments => [.. Enumerable.Range(0, 20).Select(static i => 0.15 + i * 0.55)];

    [Theory]
    [MemberData(nameof(Moments))]
    public void A_key_ends_it_at_any_moment_and_the_level_can_be_played(double moment)
    {
        using Play play = Begin();
        play.Wait(moment);
        play.Hold(Key.Space, 0.1);
        Assert.InRange(Vector2.Distance(CameraFollow.inst!.Object.Position, SPlayer.instance.controller.GetCurrentRootT().Position), 0, 8);
        play.Wait(1);
        CheckThatHeCanStart();
        play.Hold(Key.Space, 0.5);
        play.Until(() => SPlayer.instance.controller.State.Value == SCState.physics, within: 9);
        Assert.Equal(GameState.Gameplay, GameSystem.inst.State);
    }

    [Fact]
    public void Left_alone_it_keeps_its_times()
    {
        using Play play = Begin();
        double start = Clock.RealNow;
        play.Until(() => OverlayUI.inst.IsCutscene);
        Assert.InRange(Clock.RealNow - start, 3.2, 3.6);
        play.Until(() => !OverlayUI.inst.IsCutscene, within: 12);
        Assert.InRange(Clock.RealNow - start, 10.7, 11.1);
        play.Wait(1);
        CheckThatHeCanStart();
    }

    [Fact]
    public void Whoever_has_set_out_before_does_not_see_it_again()
    {
        using Play play = Begin();
        LevelManager.Inst.GetLevelData(Level).Starts = 1;
        play.Wait(Game.ReloadScene());
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(3);
        CheckThatHeCanStart();
    }

    static Play Begin()
    {
        Play play = Play.Start(Level);
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }

    static void CheckThatHeCanStart()
    {
        Assert.False(OverlayUI.inst.IsCutscene);
        Assert.False(OverlayUI.inst.Object.FindChild("Cover/black")!.Active);
        Assert.True(GameplayUI.inst.Root.Object.ActiveInScene);
        Assert.Equal(LevelController.instance.InitializationStage, LevelController.instance.CurrentStage.Value);
        Assert.Equal(SCState.animation, SPlayer.instance.controller.State.Value);
    }
}
