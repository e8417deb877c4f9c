namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Invokes a scene event, immediately or after a delay.</summary>
public class TutorialAction_ExecuteEvent : TutorialAction
{
    public float Delay;   // seconds
    public bool IgnoreTimescale = true;
    public bool HaltActionsThread;   // whether the step's next action waits until the delay is over
    public SceneEvent EventToExecute = new();

    public override After? Execute()
    {
        if (Delay == 0)
        {
            InvokeEvent();
            return null;
        }
        Routine delayedEvent = IgnoreTimescale ? this.WaitRealtime(InvokeEvent, Delay) : this.Wait(InvokeEvent, Delay);
        return HaltActionsThread ? After.Routine(delayedEvent) : null;
    }

    [SceneCall]
    public void InvokeEvent() => EventToExecute.Invoke();
}
