namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>Does one thing when the level asks for it.</summary>
public abstract class MiniFunction : MiniScript
{
    [SceneCall]
    public abstract void Invoke();
}
