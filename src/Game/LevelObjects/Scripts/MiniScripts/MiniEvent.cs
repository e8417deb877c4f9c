namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>Tells the level of a moment.</summary>
public abstract class MiniEvent : MiniScript
{
    public SceneEvent _event = new();

    public void Invoke() => _event.Invoke();
}
