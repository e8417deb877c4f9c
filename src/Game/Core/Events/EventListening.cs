namespace Mirevale.Core.Events;

public static class EventListening
{
    /// <summary>Calls the listener at every event of its class, for as long as the component exists.</summary>
    public static void Listen<T>(this Component owner, EventManager.EventDelegate<T> listener) where T : GameEvent
    {
        EventManager.instance.AddListener(listener);
        owner.Own(new AtEnd(() => EventManager.InstanceIfExist?.RemoveListener(listener)));
    }
}
