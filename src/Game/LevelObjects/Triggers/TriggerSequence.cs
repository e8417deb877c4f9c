namespace Mirevale.LevelObjects.Triggers;

/// <summary>A zone that calls its events one after the other, once, when something comes in.</summary>
public class TriggerSequence : Component, ITriggerListener
{
    public List<SequenceEvent> Events = [];

    /// <summary>If set, only colliders on it count.</summary>
    public SceneObject? ExplicitObject;

    Routine? _sequence;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (ExplicitObject == null || other.Object == ExplicitObject)
            Execute();
    }

    [SceneCall]
    public virtual void Execute() => _sequence ??= Run(Play());

    IEnumerator<After> Play()
    {
        foreach (SequenceEvent step in Events)
        {
            if (step.Delay != 0)
                yield return step.UnscaledTime ? After.RealSeconds(step.Delay) : After.Seconds(step.Delay);
            step.Event.Invoke();
            yield return After.Frame;
        }
    }
}
