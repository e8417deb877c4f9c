namespace Mirevale.DevTools.Sandbox;

/// <summary>Follows the player's figure. The mouse wheel zooms in and out.</summary>
[Order(100)]
public class SandboxCamera : Component
{
    const float FollowTime = 0.15f;   // seconds, real time

    public Camera camera;

    /// <summary>A fixed position for the camera, used while a figure is being posed. If the camera followed the figure, the limbs would slip away from the mouse.</summary>
    public Vector2? FixedTarget;

    Vector2 _velocity;

    protected override void OnLateFrame()
    {
        camera.Size = Math.Clamp(camera.Size * MathF.Pow(0.9f, Input.Pointer.Wheel), 1, 20);
        Vector2 targetPosition = FixedTarget ?? FigureSandbox.Figure.GetCurrentRootT().Position + new Vector2(0, camera.Size / 3);
        camera.Object.Position = DampedSpring.MoveTowards(ref _velocity, camera.Object.Position, targetPosition, FollowTime, Clock.RealDelta);
    }
}
