using Mirevale.Gameplay.Cameras;

namespace Mirevale.Tests.Gameplay.Cameras;

static class LevelView
{
    /// <summary>A level whose camera follows a target of the test's own.</summary>
    public static (Play Play, CameraFollow Camera, SceneObject Target) Open(int rate = 60, Vector2? size = null)
    {
        Play play = Play.Start(new StartOptions { Scene = "Level01", FrameRate = rate, Size = size, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Frames(1);
        CameraFollow camera = CameraFollow.inst!;
        camera.followOffset = default;
        camera.target = Scenes.Active.Add(new SceneObject("target"));
        camera.SetPosition(default);
        return (play, camera, camera.target);
    }
}
