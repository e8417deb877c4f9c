namespace Mirevale.Gameplay.Cameras;

/// <summary>A fixed view: its centre and half its height.</summary>
public record CameraState
{
    public Vector2 center;
    public float size;
}
