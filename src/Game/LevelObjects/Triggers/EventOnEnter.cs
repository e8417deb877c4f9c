namespace Mirevale.LevelObjects.Triggers;

/// <summary>Invokes an event whenever a specific object enters this zone.</summary>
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
