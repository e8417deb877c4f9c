namespace Mirevale.Gameplay.View;

/// <summary>What scripts can ask of the camera and tell it.</summary>
static class CameraWords
{
    [Probe("camera.x")]
    static float X => CameraFollow.inst!.Object.Position.X;

    [Probe("camera.y")]
    static float Y => CameraFollow.inst!.Object.Position.Y;

    /// <summary>Stays there, for a picture.</summary>
    [Command("camera.look")]
    static void Look(float x, float y, float size) => CameraFollow.inst!.SetCameraState(new CameraState { center = new(x, y), size = size }, new() { time = 0 });
}
