namespace Mirevale.LevelObjects.Items;

/// <summary>How an item comes, goes, and flies to the player. In real time.</summary>
public class MapItemAnimator : Component
{
    /// <summary>It has arrived when it is so near, in metres.</summary>
    const float ArrivalDistance = 1;

    /// <summary>What is seen of it.</summary>
    public SceneObject RootT;

    /// <summary>Its size while it comes; backwards while it goes.</summary>
    public Curve ScaleCurve = new(new(0, 0, 0, 4), new(0.6f, 1.2f), new(1, 1));
    public float ShowDuration = 0.35f, HideDuration = 0.2f;

    /// <summary>At first, in metres a second. It flies the faster the nearer it comes.</summary>
    public float MoveSpeed = 25;

    SceneObject? _target;
    Action _onReached;
    float _startDistance;

    public void Show(Action onShown) => Scale(0, 1, ShowDuration, onShown);

    /// <summary>Into whoever takes it, however fast he is.</summary>
    public void Hide(SceneObject collector, Action onHidden)
    {
        Scale(1, 0, HideDuration, onHidden);
        Vector2 startPosition = Object.Position;
        Tween.Value(RootT, 0, 1, HideDuration, t => Object.Position = collector.Exists() ? Vector2.Lerp(startPosition, collector.Position, t) : startPosition).With(Ease.InQuad).InRealTime();
    }

    public void MoveTo(SceneObject target, Action onReached) =>
        (_target, _onReached, _startDistance) = (target, onReached, Vector2.Distance(Object.Position, target.Position));

    /// <summary>A target that is gone gets it all the same.</summary>
    protected override void OnFrame()
    {
        if (_target == null || Clock.IsPaused)
            return;
        if (_target.Exists() && Vector2.Distance(Object.Position, _target.Position) is > ArrivalDistance and var distance)
        {
            // The speed is the first one by what is left of the way. Summed up so, every frame rate takes the same time.
            float remaining = MathF.Sqrt(Math.Max(0, distance * distance - 2 * _startDistance * MoveSpeed * Clock.RealDelta));
            Object.Position = Vector2.Lerp(_target.Position, Object.Position, remaining / distance);
            return;
        }
        _target = null;
        _onReached();
    }

    /// <summary>One from the pool may still have been on its way when the last level ended.</summary>
    void Scale(float from, float to, float seconds, Action onEnd)
    {
        _target = null;
        Tween.Stop(RootT);
        Tween.Value(RootT, from, to, seconds, t => RootT.Scale = new(ScaleCurve.At(t))).With(Ease.Linear).InRealTime().Then(onEnd);
    }
}
