namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Lets a step do what the level's other events do.</summary>
public class TutorialAction_ExecuteEvent : TutorialAction
{
    /// <summary>In seconds.</summary>
    public float Delay;
    public bool IgnoreTimescale = true;

    /// <summary>The step's next action waits for a late event.</summary>
    public bool HaltActionsThread;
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
