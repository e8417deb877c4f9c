namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>An action level events can trigger.</summary>
public abstract class MiniFunction : MiniScript
{
    [SceneCall]
    public abstract void Invoke();
}
