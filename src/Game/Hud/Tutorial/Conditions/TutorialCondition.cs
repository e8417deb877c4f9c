namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>A question about the running level. Steps ask it to know whether their time has come, or is over.</summary>
public abstract class TutorialCondition : Component
{
    /// <summary>Once, when the player stands on his first stage.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Forgets what has happened so far.</summary>
    [SceneCall]
    public virtual void ResetCondition()
    {
    }

    public abstract bool Evaluate();
}
