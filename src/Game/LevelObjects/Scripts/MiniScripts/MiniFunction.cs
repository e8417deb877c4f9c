namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>An action triggered by level events.</summary>
public abstract class MiniFunction : MiniScript
{
    [SceneCall]
    public abstract void Invoke();
}
