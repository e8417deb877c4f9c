namespace Mirevale.DevTools.Sticks;

/// <summary>Follows the running figure with everything that should stay next to it, including the camera.</summary>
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
