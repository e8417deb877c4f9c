namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>A condition for starting, cancelling or completing a tutorial step.</summary>
public abstract class TutorialCondition : Component
{
    /// <summary>Called once, when the player has been put on the first stage.</summary>
    public virtual void Init()
    {
    }

    [SceneCall]
    public virtual void ResetCondition()
    {
    }

    public abstract bool Evaluate();
}
