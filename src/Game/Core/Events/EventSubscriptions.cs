namespace Mirevale.Core.Events;

/// <summary>Creates subscriptions that end automatically when their component is destroyed.</summary>
public static class EventSubscriptions
{
    public static void Listen<T>(this Component owner, EventManager.EventDelegate<T> listener) where T : GameEvent
    {
        EventManager.instance.AddListener(listener);
        owner.Own(new DisposableAction(() => EventManager.InstanceIfExist?.RemoveListener(listener)));
    }

    /// <summary>Calls the handler immediately and after every change, with the previous and the current value.</summary>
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
