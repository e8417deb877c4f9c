using Mirevale.Gameplay.Cameras;

namespace Mirevale.Tests.Gameplay.Cameras;

static class CameraLevel
{
    /// <summary>Starts a level whose camera follows an empty object, which the test can move.</summary>
    public static (Play Play, CameraFollow Camera, SceneObject Target) Start(int frameRate = 60, Vector2? size = null)
    {
        Play play = Play.Start(new StartOptions { Scene = "Level01", FrameRate = frameRate, Size = size, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Frames(1);
        CameraFollow camera = CameraFollow.inst!;
        camera.followOffset = default;
        camera.target = Scenes.Active.Add(new SceneObject("target"));
        camera.SetPosition(default);
        return (play, camera, camera.target);
    }
}
