namespace Mirevale.LevelObjects.Triggers;

/// <summary>A zone that calls its event whenever one certain thing comes in.</summary>
public class EventOnEnter : Component, ITriggerListener
{
    public SceneObject? objectToWait;
    public SceneEvent OnEnterEvent = new();

    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.Object == objectToWait)
            OnEnterEvent.Invoke();
    }
}
