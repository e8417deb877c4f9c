namespace Mirevale.LevelObjects.Items;

/// <summary>Animates an item as it appears, disappears and flies to the player. Runs in real time.</summary>
public class MapItemAnimator : Component
{
    const float ArrivalDistance = 1;   // metres from the target

    public SceneObject RootT;   // everything visible
    public Curve ScaleCurve = new(new(0, 0, 0, 4), new(0.6f, 1.2f), new(1, 1));   // size over time while the item appears; played backwards while it disappears
    public float ShowDuration = 0.35f, HideDuration = 0.2f;
    public float MoveSpeed = 25;   // m/s at first; the item speeds up as it gets closer

    SceneObject? _target;
    Action _onReached;
    float _startDistance;

    public void Show(Action onShown) => Scale(0, 1, ShowDuration, onShown);

    /// <summary>Shrinks the item while it flies into the figure collecting it.</summary>
    public void Hide(SceneObject collector, Action onHidden)
    {
        Scale(1, 0, HideDuration, onHidden);
        Vector2 startPosition = Object.Position;
        Tween.Value(RootT, 0, 1, HideDuration, t => Object.Position = collector.Exists() ? Vector2.Lerp(startPosition, collector.Position, t) : startPosition).With(Ease.InQuad).InRealTime();
    }

    public void MoveTo(SceneObject target, Action onReached) =>
        (_target, _onReached, _startDistance) = (target, onReached, Vector2.Distance(Object.Position, target.Position));

    /// <summary>Moves the item towards its target. If the target is destroyed in the meantime, the item arrives immediately.</summary>
    protected override void OnFrame()
    {
        if (_target == null || Clock.IsPaused)
            return;
        if (_target.Exists() && Vector2.Distance(Object.Position, _target.Position) is > ArrivalDistance and var distance)
        {
            // speed is inversely proportional to the remaining distance; the exact integral makes flights equally long at any frame rate
            float remaining = MathF.Sqrt(Math.Max(0, distance * distance - 2 * _startDistance * MoveSpeed * Clock.RealDelta));
            Object.Position = Vector2.Lerp(_target.Position, Object.Position, remaining / distance);
            return;
        }
        _target = null;
        _onReached();
    }

    void Scale(float from, float to, float seconds, Action onEnd)
    {
        _target = null;   // a pooled item may still be flying to its target from the previous level
        Tween.Stop(RootT);
        Tween.Value(RootT, from, to, seconds, t => RootT.Scale = new(ScaleCurve.Evaluate(t))).With(Ease.Linear).InRealTime().Then(onEnd);
    }
}
