namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Something a tutorial step does when it starts or ends.</summary>
public abstract class TutorialAction : Component
{
    /// <summary>Runs the action. Returns what to wait for before the step's next action, if anything.</summary>
    public abstract After? Execute();
}
