namespace Mirevale.EngineDemo;

/// <summary>Sinks under what falls on it, then tosses it away.</summary>
public sealed class FloorSwitch : Component, ITriggerListener
{
    /// <summary>Velocity that the load leaves with.</summary>
    static readonly Vector2 Toss = new(3.6f, 7.5f);

    public SceneObject Plate;
    public float Depth = 0.12f;
    public SceneEvent OnPressed = new();

    bool _isDown;

    public void TriggerStays(Collider own, Collider other)
    {
        if (!_isDown && other.Body is { } load) Run(Press(load));
    }

    IEnumerator<After> Press(Body load)
    {
        _isDown = true;
        Vector2 rest = Plate.Position;
        OnPressed.Invoke();
        Plate.TweenPosition(rest - new Vector2(0, Depth), 0.05f);
        yield return After.Seconds(0.5f);
        Plate.TweenPosition(rest, 0.25f).With(Ease.OutBack).Then(() => _isDown = false);
        if (!load.Exists()) yield break;
        load.AddForce(Toss, ForceKind.VelocityChange);
        load.AddTorque(GameRandom.Between(-4, 1), ForceKind.VelocityChange);
    }
}
