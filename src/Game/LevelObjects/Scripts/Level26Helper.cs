using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Who falls down the shaft sees what he falls towards.</summary>
public class Level26Helper : Component
{
    /// <summary>In game seconds, until the player hangs there.</summary>
    const float Delay = 0.2f;

    [SceneCall]
    public void SetCameraSettings()
    {
        if (!SPlayer.instance.Exists())
            return;
        CameraFollow.inst!.TempFollow(new()
        {
            target = SPlayer.instance.controller.physicsController.GetPhysicsLimb("spine0")!.t,
            targetCamSize = 9, offset = new(3, -3), inTransitionTime = 1, followTime = 1_000_000,
        });
    }

    protected override void OnStarted() => this.Wait(SetCameraSettings, Delay);

    [Template("Levels/Level26Helper")]
    static SceneObject Build() => new("Level26Helper") { new Level26Helper() };
}
