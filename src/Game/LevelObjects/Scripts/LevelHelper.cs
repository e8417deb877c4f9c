using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>The base class of scripts written for a single level.</summary>
public abstract class LevelHelper : Component
{
    protected const float ArrivalTime = 0.2f;   // seconds for the camera to reach the player at the start of a level

    protected static SceneObject? PlayerSpine => SController.PlayerFigure?.physicsController.GetPhysicsLimb("spine0")!.t;

    /// <summary>Shows a view immediately, replacing any other temporary view.</summary>
    protected static void ShowView(TempFollowSettings view)
    {
        CameraFollow camera = CameraFollow.inst!;
        camera.StopTempFollow();
        camera.TempFollow(view);
    }
}
