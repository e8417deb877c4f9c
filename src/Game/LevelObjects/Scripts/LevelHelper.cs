using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>What only one level needs.</summary>
public abstract class LevelHelper : Component
{
    /// <summary>In game seconds, from the start of the level until the camera is with the player.</summary>
    protected const float ArrivalTime = 0.2f;

    protected static SceneObject? PlayerSpine => SController.PlayerFigure?.physicsController.GetPhysicsLimb("spine0")!.t;

    /// <summary>In place of what the camera shows by now, such as the way ahead.</summary>
    protected static void ShowView(TempFollowSettings view)
    {
        CameraFollow camera = CameraFollow.inst!;
        camera.StopTempFollow();
        camera.TempFollow(view);
    }
}
