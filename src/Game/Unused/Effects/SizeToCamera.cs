namespace Mirevale.Unused.Effects;

/// <summary>Scales an object to fill a camera's view. Its original size must be 1 × 1 metre.</summary>
[Order(AfterCameras)]
public class SizeToCamera : Component
{
    const int AfterCameras = 101;   // execution order

    public SceneObject Transform;
    public Camera Camera;

    protected override void OnLateFrame() => (Transform.Position, Transform.Scale) = (Camera.View.Center, Camera.View.Size);
}
