namespace Mirevale.Gameplay.View;

/// <summary>How a vehicle or a place asks to be framed.</summary>
public record CameraFollowArgs
{
    public Vector2 WorldOffset;
    public float CamSize;
}
