namespace Mirevale.Unused.Effects;

/// <summary>Scales an object to fill a camera's view. Its original size must be 1 × 1 metre.</summary>
[Order(UpdateOrder)]
public class SizeToCamera : Component
{
    const int UpdateOrder = 101;   // execution order

    public SceneObject Transform;
    public Camera Camera;

    protected override void OnLateFrame() => (Transform.Position, Transform.Scale) = (Camera.View.Center, Camera.View.Size);
}
