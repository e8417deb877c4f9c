using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Lets level events start and stop a temporary camera view.</summary>
public class FocusCameraOnEvent : Component
{
    public TempFollowSettings followSettings = new();

    [SceneCall]
    public void ActivateTempFocus() => ActivateTempFocus(true);

    [SceneCall]
    public void DeactivateTempFocus() => ActivateTempFocus(false);

    [SceneCall]
    public void ActivateTempFocus(bool focus)
    {
        CameraFollow camera = CameraFollow.inst!;
        if (focus)
            camera.TempFollow(followSettings);
        else
            camera.StopTempFollow();
    }
}
