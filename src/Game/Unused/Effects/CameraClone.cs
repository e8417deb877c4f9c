namespace Mirevale.Unused.Effects;

/// <summary>Sees what another camera sees, for a picture of its own.</summary>
[Order(AfterCameras)]
public class CameraClone : Component
{
    const int AfterCameras = 101;

    public Camera Camera, TargetCamera;

    protected override void OnLateFrame()
    {
        Camera.Object.Position = TargetCamera.Object.Position;
        (Camera.Size, Camera.Background) = (TargetCamera.Size, TargetCamera.Background);
    }
}
