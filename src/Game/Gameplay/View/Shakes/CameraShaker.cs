namespace Mirevale.Gameplay.View.Shakes;

/// <summary>A shake of its own that scenes can ask for.</summary>
public class CameraShaker : Component
{
    public CameraShakeArgs Args = new();

    [SceneCall]
    public void Shake() => CameraFollow.inst!.ShakeCamera(Args);
}
