namespace Mirevale.DevTools.Sticks;

/// <summary>Goes along with whoever runs, and takes with it what is to stay beside him: the camera, too.</summary>
[Order(90)]
public class RunnerFollower : Component
{
    const float FollowTime = 0.1f;

    public SceneObject? Runner;

    Vector2 _speed;

    protected override void OnLateFrame()
    {
        if (Runner.Exists())
            Object.Position = Smooth.Damp(ref _speed, Object.Position, new(Runner.Position.X, 0), FollowTime, Clock.Delta);
    }
}
