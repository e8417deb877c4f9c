namespace Mirevale.Unused.Timers;

/// <summary>Triggers a scene event at regular intervals.</summary>
public class ContinuousAction : Component
{
    public SceneEvent Event = new();
    public float Delay;   // seconds (game time) between events
    public float StartDelay;   // seconds (game time) before the first event

    Routine? _running;

    [SceneCall]
    public void StartAction()
    {
        StopAction();
        _running = Run(Repeat());
    }

    [SceneCall]
    public void StopAction() => _running?.Stop();

    IEnumerator<After> Repeat()
    {
        yield return After.Seconds(StartDelay);
        while (true)
        {
            Event.Invoke();
            yield return After.Seconds(Delay);
        }
    }
}
