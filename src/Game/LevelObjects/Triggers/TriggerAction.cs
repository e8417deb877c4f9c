namespace Mirevale.LevelObjects.Triggers;

/// <summary>Invokes an event when something enters this zone, or once it has stayed long enough.</summary>
public class TriggerAction : Component, ITriggerListener
{
    public SceneEvent Event = new();
    public SceneObject? ExplicitObject;   // the only object that triggers the event, or null for any
    public float Delay;   // seconds
    public bool UnscaledTime;

    /// <summary>Whether to start the countdown when something enters. It continues even if the object leaves, unless <see cref="CountdownResetOnExit"/> is set.</summary>
    public bool CountdownOnEnter;

    /// <summary>Whether to reset the countdown once the zone is empty.</summary>
    public bool CountdownResetOnExit;

    /// <summary>Whether to count down while something is inside.</summary>
    public bool CountdownOnStay;

    readonly HashSet<Collider> _inside = [];
    float _timer;
    bool _shouldCountdown;
    bool _hasFired;
    double _lastStayTime;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (Matches(other) && _inside.Add(other) && CountdownOnEnter)
            _shouldCountdown = true;
    }

    /// <summary>Counts down only once per physics step, however many limbs of a figure are inside.</summary>
    public void TriggerStays(Collider own, Collider other)
    {
        if (!CountdownOnStay || !Matches(other) || _lastStayTime == Clock.PhysicsNow)
            return;
        _lastStayTime = Clock.PhysicsNow;
        CountDown();
    }

    public void TriggerExited(Collider own, Collider other)
    {
        if (_inside.Remove(other) && _inside.Count == 0 && CountdownResetOnExit)
            Reset();
    }

    protected override void OnCreated() => Reset();

    protected override void OnFrame()
    {
        if (_shouldCountdown)
            CountDown();
    }

    void Reset() => (_timer, _shouldCountdown, _hasFired) = (Delay, false, false);

    void CountDown()
    {
        if (_hasFired)
            return;
        _timer -= UnscaledTime ? Clock.RealDelta : Clock.Delta;
        if (_timer > 0)
            return;
        _hasFired = true;
        Enabled = false;   // after a reset, the next object to enter would otherwise start another countdown
        Event.Invoke();
    }

    bool Matches(Collider other) => ExplicitObject == null || other.Object == ExplicitObject;
}
