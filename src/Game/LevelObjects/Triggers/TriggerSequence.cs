namespace Mirevale.LevelObjects.Triggers;

/// <summary>Invokes a sequence of events once, when something enters this zone.</summary>
public class TriggerSequence : Component, ITriggerListener
{
    public List<SequenceEvent> Events = [];
    public SceneObject? ExplicitObject;   // the only object that triggers the events, or null for any

    Routine? _sequenceRoutine;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (ExplicitObject == null || other.Object == ExplicitObject)
            Execute();
    }

    [SceneCall]
    public virtual void Execute() => _sequenceRoutine ??= Run(Play());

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
