using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Tests.Gameplay.Stages;

namespace Mirevale.Tests.Gameplay.Cameras;

public class CameraProxyTests
{
    [Fact]
    public void Levels_control_the_camera_of_an_earlier_level_and_release_it()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        CameraFollow camera = CameraFollow.inst!;

        EnterLevel(play, "Level08");
        Assert.Equal(0, camera.Object.Position.X, tolerance: 0.01);
        Assert.Equal(9.3f, camera.cam.Size, tolerance: 0.01);

        EnterLevel(play, "Dev_Yard");
        Assert.Equal(camera.DefaultFollowOffset.X, camera.Object.Position.X, tolerance: 0.1);
        Assert.Equal(CameraFollow.defaultCamSize, camera.cam.Size, tolerance: 0.1);
    }

    [Fact]
    public void Fixed_views_ignore_high_jumps_but_follow_players_who_leave()
    {
        using Play play = StageLevel.Start("Level08");
        play.Hold(Key.Space, 0.1);
        CameraFollow camera = CameraFollow.inst!;
        StageLevel.DropPlayer(new(-4, 17));
        play.Wait(1.5);
        Assert.Equal(0, camera.Object.Position.X, tolerance: 0.01);
        StageLevel.DropPlayer(new(22, 3));
        play.Wait(3);
        Vector2 player = StageLevel.Player.GetCurrentRootT().Position;
        Assert.True(camera.cam.View.Contains(player));
        Assert.True(camera.Object.Position.Y > player.Y, "The view shows little but the ground.");
    }

    /// <summary>Tests a close-up, as shown for crashes, and a camera shake.</summary>
    [Fact]
    public void Looking_ahead_is_interrupted_by_other_camera_effects()
    {
        using Play play = Play.Start("Level02");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(3);
        CameraFollow camera = CameraFollow.inst!;
        (Vector2 position, float size) = (camera.Object.Position, camera.cam.Size);
        Assert.Equal(9, size, tolerance: 0.01);
        camera.TempFollow(new() { targetCamSize = 3, followTime = 0.5f });
        play.Wait(0.8);
        Assert.Equal(3, camera.cam.Size, tolerance: 0.01);
        play.Wait(3);
        Assert.Equal(size, camera.cam.Size, tolerance: 0.01);
        Assert.Equal(0, Vector2.Distance(position, camera.Object.Position), tolerance: 0.05);
        camera.ShakeCameraFromPreset(CameraShakePresetType.Heavy);
        play.Wait(0.1);
        Assert.InRange(Vector2.Distance(position, camera.Object.Position), 0.06, 1);
    }

    [Fact]
    public void Returning_to_the_start_looks_ahead_again()
    {
        using Play play = Play.Start("Campaign_Jungle_Treetops");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(3);
        GameSystem.inst.ForgiveFall();
        for (double end = Clock.Now + 3; Clock.Now < end; play.Frames(1))
            Assert.Equal(11, CameraFollow.inst!.cam.Size, tolerance: 0.1);
    }

    /// <summary>Looking ahead can end early, e.g. when the player draws a weapon.</summary>
    [Fact]
    public void Looking_ahead_does_not_resume_once_it_has_ended()
    {
        using Play play = Play.Start("Level15");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(1);
        CameraFollow.inst!.StopTempFollow();
        play.Wait(2);
        Scenes.First<CameraProxy>()!.EndLook();
        play.Wait(1);
        Assert.Equal(CameraFollow.defaultCamSize, CameraFollow.inst.cam.Size, tolerance: 0.1);
    }

    static void EnterLevel(Play play, string level)
    {
        Game.LoadLevel(level).Forget();
        play.Until(() => Game.CurrentSceneName == level && Game.gameMode is { IsRunning: true });
        play.Wait(2);
    }
}
