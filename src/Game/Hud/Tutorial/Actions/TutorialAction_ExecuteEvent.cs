namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Invokes a scene event, which can do anything the level's other events can.</summary>
public class TutorialAction_ExecuteEvent : TutorialAction
{
    public float Delay;   // seconds
    public bool IgnoreTimescale = true;
    public bool HaltActionsThread;   // whether the step's next action waits for a delayed event
    public SceneEvent EventToExecute = new();

    public override After? Execute()
    {
        if (Delay == 0)
        {
            InvokeEvent();
            return null;
        }
        Routine late = IgnoreTimescale ? this.WaitRealtime(InvokeEvent, Delay) : this.Wait(InvokeEvent, Delay);
        return HaltActionsThread ? After.Routine(late) : null;
    }

    [SceneCall]
    public void InvokeEvent() => EventToExecute.Invoke();
}
