using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Tests.Gameplay.Stages;

namespace Mirevale.Tests.Gameplay.Cameras;

public class CameraProxyTests
{
    [Fact]
    public void A_level_directs_the_camera_that_an_earlier_one_brought_and_the_next_has_it_free_again()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        CameraFollow camera = CameraFollow.inst!;

        Enter(play, "Level08");
        Assert.Equal(0, camera.Object.Position.X, tolerance: 0.01);
        Assert.Equal(8.2f, camera.cam.Size, tolerance: 0.01);

        Enter(play, "Dev_Yard");
        Assert.Equal(camera.DefaultFollowOffset.X, camera.Object.Position.X, tolerance: 0.1);
        Assert.Equal(CameraFollow.defaultCamSize, camera.cam.Size, tolerance: 0.1);
    }

    [Fact]
    public void Whoever_leaves_a_picture_that_stands_still_is_followed_again_but_a_leap_out_of_it_moves_nothing()
    {
        using Play play = StagePlay.Start("Level08");
        play.Hold(Key.Space, 0.1);
        CameraFollow camera = CameraFollow.inst!;
        StagePlay.Drop(new(-4, 17));
        play.Wait(1.5);
        Assert.Equal(0, camera.Object.Position.X, tolerance: 0.01);
        StagePlay.Drop(new(22, 3));
        play.Wait(3);
        Assert.True(camera.cam.View.Contains(StagePlay.Player.GetCurrentRootT().Position));
    }

    /// <summary>Such as a crash, or the kick of a shot.</summary>
    [Fact]
    public void A_look_ahead_gives_way_to_whatever_happens()
    {
        using Play play = Play.Start("Level02");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(3);
        CameraFollow camera = CameraFollow.inst!;
        (Vector2 place, float size) = (camera.Object.Position, camera.cam.Size);
        Assert.Equal(9, size, tolerance: 0.01);
        camera.TempFollow(new() { targetCamSize = 3, followTime = 0.5f });
        play.Wait(0.8);
        Assert.Equal(3, camera.cam.Size, tolerance: 0.01);
        play.Wait(3);
        Assert.Equal(size, camera.cam.Size, tolerance: 0.01);
        Assert.Equal(0, Vector2.Distance(place, camera.Object.Position), tolerance: 0.05);
        camera.ShakeCameraFromPreset(CameraShakePresetType.Heavy);
        play.Wait(0.1);
        Assert.InRange(Vector2.Distance(place, camera.Object.Position), 0.06, 1);
    }

    [Fact]
    public void Whoever_is_brought_back_to_the_start_sees_again_what_lies_ahead()
    {
        using Play play = Play.Start("Campaign_Jungle_Treetops");
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(3);
        GameSystem.inst.ForgiveFall();
        for (double end = Clock.Now + 3; Clock.Now < end; play.Frames(1))
            Assert.Equal(11, CameraFollow.inst!.cam.Size, tolerance: 0.1);
    }

    /// <summary>He has drawn his weapon meanwhile.</summary>
    [Fact]
    public void A_look_ahead_that_is_over_does_not_come_back_where_it_would_end()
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

    static void Enter(Play play, string level)
    {
        Game.LoadLevel(level).Forget();
        play.Until(() => Game.CurrentSceneName == level && Game.gameMode is { IsRunning: true });
        play.Wait(2);
    }
}
