namespace Mirevale.Unused.Effects;

/// <summary>Gives a camera the same view as another camera, so it can render that view to a different target.</summary>
[Order(UpdateOrder)]
public class CameraClone : Component
{
    const int UpdateOrder = 101;   // execution order

    public Camera Camera, TargetCamera;

    protected override void OnLateFrame()
    {
        Camera.Object.Position = TargetCamera.Object.Position;
        (Camera.Size, Camera.Background) = (TargetCamera.Size, TargetCamera.Background);
    }
}
