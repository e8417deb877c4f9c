namespace Mirevale.Unused.Effects;

/// <summary>Lets something that is a metre wide and high fill all that a camera sees.</summary>
[Order(AfterCameras)]
public class SizeToCamera : Component
{
    const int AfterCameras = 101;

    public SceneObject Transform;
    public Camera Camera;

    protected override void OnLateFrame() => (Transform.Position, Transform.Scale) = (Camera.View.Center, Camera.View.Size);
}
