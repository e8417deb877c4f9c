using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>A view that events of the level switch on and off.</summary>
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
