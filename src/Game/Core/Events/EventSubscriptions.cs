namespace Mirevale.Core.Events;

/// <summary>Subscriptions that end automatically when a component is destroyed.</summary>
public static class EventSubscriptions
{
    /// <summary>Listens to all events of this type.</summary>
    public static void Listen<T>(this Component owner, EventManager.EventDelegate<T> listener) where T : GameEvent
    {
        EventManager.instance.AddListener(listener);
        owner.Own(new DisposableAction(() => EventManager.InstanceIfExist?.RemoveListener(listener)));
    }

    /// <summary>Passes the previous and the current value to the handler, now and after every change.</summary>
    public static void Observe<T>(this Component owner, MReactiveProperty<T> value, Action<T, T> handler)
    {
        value.Subscribe(handler, callOnSubscribe: true);
        owner.Own(new DisposableAction(() => value.Unsubscribe(handler)));
    }

    public static void Observe<THandler>(this Component owner, Signal<THandler> signal, THandler handler) where THandler : Delegate
    {
        signal.Add(handler);
        owner.Own(new DisposableAction(() => signal.Remove(handler)));
    }
}
