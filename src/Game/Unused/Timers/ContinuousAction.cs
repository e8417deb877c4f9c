namespace Mirevale.Unused.Timers;

/// <summary>Triggers a scene event at regular intervals, in seconds (game time).</summary>
public class ContinuousAction : Component
{
    public SceneEvent Event = new();
    public float Delay;
    public float StartDelay;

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
