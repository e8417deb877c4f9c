namespace Mirevale.DevTools.Sticks;

/// <summary>Moves its object along with the running figure. The object's children, e.g. the camera, stay next to the figure.</summary>
[Order(90)]
public class RunnerFollower : Component
{
    const float FollowTime = 0.1f;   // seconds

    public SceneObject? Runner;

    Vector2 _velocity;

    protected override void OnLateFrame()
    {
        if (Runner.Exists())
            Object.Position = DampedSpring.MoveTowards(ref _velocity, Object.Position, new(Runner.Position.X, 0), FollowTime, Clock.Delta);
    }
}
