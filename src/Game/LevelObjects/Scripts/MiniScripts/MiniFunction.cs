namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>An action level events can invoke.</summary>
public abstract class MiniFunction : MiniScript
{
    [SceneCall]
    public abstract void Invoke();
}
