namespace Mirevale.LevelObjects.Triggers;

/// <summary>A zone that calls its event once, some time after something came in or after it has been there for long enough.</summary>
public class TriggerAction : Component, ITriggerListener
{
    public SceneEvent Event = new();

    /// <summary>If set, only colliders on it count.</summary>
    public SceneObject? ExplicitObject;

    /// <summary>In seconds.</summary>
    public float Delay;
    public bool UnscaledTime;

    /// <summary>Whoever comes in starts the countdown; it goes on without him.</summary>
    public bool CountdownOnEnter;

    /// <summary>It begins anew when the zone is empty again.</summary>
    public bool CountdownResetOnExit;

    /// <summary>It counts while somebody is inside.</summary>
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

    /// <summary>A figure has many limbs, but time passes once for all of them.</summary>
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
        Enabled = false;   // nobody who comes in starts it again
        Event.Invoke();
    }

    bool Matches(Collider other) => ExplicitObject == null || other.Object == ExplicitObject;
}
