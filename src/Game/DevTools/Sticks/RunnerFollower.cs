namespace Mirevale.DevTools.Sticks;

/// <summary>Follows the running figure, together with the camera and everything else that should stay next to the figure.</summary>
[Order(90)]
public class RunnerFollower : Component
{
    const float FollowTime = 0.1f;   // seconds

    public SceneObject? Runner;

    Vector2 _speed;

    protected override void OnLateFrame()
    {
        if (Runner.Exists())
            Object.Position = Smooth.Damp(ref _speed, Object.Position, new(Runner.Position.X, 0), FollowTime, Clock.Delta);
    }
}
