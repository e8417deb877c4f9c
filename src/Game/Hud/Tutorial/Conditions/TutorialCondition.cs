namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>A condition for starting, cancelling or completing a tutorial step.</summary>
public abstract class TutorialCondition : Component
{
    /// <summary>Called once, when the player has been put on the first stage.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Starts over, as if nothing had happened yet.</summary>
    [SceneCall]
    public virtual void ResetCondition()
    {
    }

    public abstract bool Evaluate();
}
