using Mirevale.Gameplay.View;

namespace Mirevale.Tests.Gameplay.View;

public class CameraProxyTests
{
    [Fact]
    public void A_level_directs_the_camera_that_an_earlier_one_brought_and_the_next_has_it_free_again()
    {
        using Play play = Play.Start("Level01");
        play.Until(() => Game.gameMode is { IsRunning: true });
        CameraFollow camera = CameraFollow.inst!;

        Enter(play, "Level08");
        Assert.Equal((0, 10), (camera.Object.Position.X, camera.cam.Size));

        Enter(play, "Dev_Yard");
        Assert.Equal(camera.DefaultFollowOffset.X, camera.Object.Position.X, tolerance: 0.1);
        Assert.Equal(CameraFollow.defaultCamSize, camera.cam.Size, tolerance: 0.1);
    }

    static void Enter(Play play, string level)
    {
        Game.LoadLevel(level).Forget();
        play.Until(() => Game.CurrentSceneName == level && Game.gameMode is { IsRunning: true });
        play.Wait(2);
    }
}
