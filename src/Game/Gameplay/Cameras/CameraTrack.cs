namespace Mirevale.Gameplay.Cameras;

/// <summary>Moves its object along with the camera, horizontally, vertically or both.</summary>
[Order(UpdateOrder)]
public class CameraTrack : Component
{
    const int UpdateOrder = 101;

    public bool Horizontal;
    public bool Vertical;
    public Vector2 Offset;

    protected override void OnLateFrame()
    {
        if (!CameraFollow.hasInstanceSafe)
            return;
        Vector2 camera = CameraFollow.inst!.Object.Position + Offset;
        Vector2 position = Object.Position;
        Object.Position = new(Horizontal ? camera.X : position.X, Vertical ? camera.Y : position.Y);
    }
}
