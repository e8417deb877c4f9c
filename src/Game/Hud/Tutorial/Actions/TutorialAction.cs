namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Something that a step does when it comes or goes.</summary>
public abstract class TutorialAction : Component
{
    /// <summary>Gives what the step's next action has to wait for, if anything.</summary>
    public abstract After? Execute();
}
