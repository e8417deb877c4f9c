namespace Mirevale.Gameplay.Cameras;

/// <summary>How the camera frames a vehicle or a place.</summary>
public record CameraFollowArgs
{
    public Vector2 WorldOffset;
    public float CamSize;
}
