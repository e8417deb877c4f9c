namespace Mirevale.Gameplay.Cameras.Shakes;

/// <summary>Lets level files shake the camera.</summary>
public class CameraShaker : Component
{
    public CameraShakeArgs Args = new();

    [SceneCall]
    public void Shake() => CameraFollow.inst!.ShakeCamera(Args);
}
