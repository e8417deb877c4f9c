namespace Mirevale.LevelObjects.Scripts.MiniScripts;

/// <summary>The base class of components that invoke an event when something happens.</summary>
public abstract class MiniEvent : MiniScript
{
    public SceneEvent _event = new();

    public void Invoke() => _event.Invoke();
}
