namespace Mirevale.Core.Events;

/// <summary>The ways to hear of something for as long as a component exists.</summary>
public static class EventSubscriptions
{
    /// <summary>Every event of this class, whoever sends it.</summary>
    public static void Listen<T>(this Component owner, EventManager.EventDelegate<T> listener) where T : GameEvent
    {
        EventManager.instance.AddListener(listener);
        owner.Own(new DisposableAction(() => EventManager.InstanceIfExist?.RemoveListener(listener)));
    }

    /// <summary>The value as it is, and every change. The handler gets the previous and the current one.</summary>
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
