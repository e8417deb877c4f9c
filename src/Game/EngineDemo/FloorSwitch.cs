namespace Mirevale.EngineDemo;

/// <summary>A switch that sinks when something lands on it, and then throws it off again.</summary>
public sealed class FloorSwitch : Component, ITriggerListener
{
    static readonly Vector2 TossVelocity = new(3.6f, 7.5f);   // m/s

    public SceneObject Plate;
    public float Depth = 0.12f;   // metres the plate sinks
    public SceneEvent OnPressed = new();

    bool _isDown;

    public void TriggerStays(Collider own, Collider other)
    {
        if (!_isDown && other.Body is { } load) Run(Press(load));
    }

    IEnumerator<After> Press(Body load)
    {
        _isDown = true;
        Vector2 restPosition = Plate.Position;
        OnPressed.Invoke();
        Plate.TweenPosition(restPosition - new Vector2(0, Depth), 0.05f);
        yield return After.Seconds(0.5f);
        Plate.TweenPosition(restPosition, 0.25f).With(Ease.OutBack).Then(() => _isDown = false);
        if (!load.Exists()) yield break;
        load.AddForce(TossVelocity, ForceKind.VelocityChange);
        load.AddTorque(GameRandom.Between(-4, 1), ForceKind.VelocityChange);
    }
}
